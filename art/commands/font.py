"""Cuts the system's font down to the characters that the game's sources contain, in the parts that its style sheet names."""
import re
from pathlib import Path

from fontTools import subset
from fontTools.ttLib import TTCollection

ROOT = Path(__file__).resolve().parents[2]
COLLECTION = '/usr/share/fonts/opentype/noto/NotoSerifCJK-Regular.ttc'
FAMILY = 'Noto Serif CJK SC'
PART = r'url\("/(assets/fonts/song[^"]+)"\)[^}]+unicode-range: U\+(\w+)-(\w+)'

characters = {ord(one) for source in (ROOT / 'src').rglob('*.ts*') for one in source.read_text('utf-8')}
for file, first, last in re.findall(PART, (ROOT / 'src/phone/look/tokens.css').read_text('utf-8')):
    font = next(one for one in TTCollection(COLLECTION, lazy=True) if one['name'].getDebugName(1) == FAMILY)
    font.recalcTimestamp = False
    cutter = subset.Subsetter(subset.Options(hinting=False, desubroutinize=True, layout_features=['kern']))
    cutter.populate(unicodes=[one for one in characters if int(first, 16) <= one <= int(last, 16)])
    cutter.subset(font)
    # Not packed: a slow phone takes 30 ms longer to unpack it than to read a file that is half as long again.
    font.save(ROOT / 'public' / file)
    print(file, len(font.getBestCmap()), 'characters')
