/** Music to play beside the game. None of these songs exists, and none of these singers. */
import { LINQINGS_SONG } from '../moments/first-moments.script'
import type { Song } from '../moments/records'

const song = (title: string, artist: string): Song => ({ title, artist })

export const recommendedPlaylistGroups = [
  {
    days: 'day0-1',
    heading: '第零日 · 第一日',
    songs: [
      LINQINGS_SONG,
      song('门禁以后', '南岸电台'),
      song('对方还在输入', '半格信号'),
      song('两张铺好的床', '邱小檐'),
      song('水房停水通知', '值日生乐团'),
      song('再添一筷子', '陆迟迟'),
    ],
  },
  {
    days: 'day2',
    heading: '第二日',
    songs: [
      song('四楼不在四楼', '错层公寓'),
      song('拆旧毛衣的人', '祁棉'),
      song('一天只问一次', '半格信号'),
      song('陪我等下一趟', '邱小檐'),
      song('凭码取件', '纸箱气象台'),
      song('撤回以前我看见了', '闻人夏'),
      song('紫色起针', '晚班车'),
    ],
  },
  {
    days: 'day3-4',
    heading: '第三日 · 第四日',
    songs: [
      song('请如实作答', '值日生乐团'),
      song('三十八度七', '陆迟迟'),
      song('留一块饼干', '祁棉'),
      song('替我举手', '错层公寓'),
      song('萝卜还要再煮一会', '南岸电台'),
      song('买多了', '闻人夏'),
    ],
  },
  {
    days: 'day5',
    heading: '第五日',
    songs: [
      song('一点半以前', '纸箱气象台'),
      song('校门口的长椅', '邱小檐'),
      song('围巾不用还', '祁棉'),
      song('九月有人来接', '南岸电台'),
      song('不数了', '晚班车'),
    ],
  },
]
