"""Cuts the system's font down to the characters that the game's sources contain."""
from pathlib import Path

from fontTools import subset
from fontTools.ttLib import TTCollection

ROOT = Path(__file__).resolve().parents[2]
COLLECTION = '/usr/share/fonts/opentype/noto/NotoSerifCJK-Regular.ttc'
FAMILY = 'Noto Serif CJK SC'

font = next(one for one in TTCollection(COLLECTION, lazy=True) if one['name'].getDebugName(1) == FAMILY)
font.recalcTimestamp = False
cutter = subset.Subsetter(subset.Options(hinting=False, desubroutinize=True, layout_features=['kern']))
cutter.populate(text=''.join(source.read_text('utf-8') for source in (ROOT / 'src').rglob('*.ts*')))
cutter.subset(font)
# Not packed: a slow phone takes 30 ms longer to unpack it than to read a file that is half as long again.
font.save(ROOT / 'public/assets/fonts/song.otf')
print(len(font.getBestCmap()), 'characters')
