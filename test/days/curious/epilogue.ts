/** The epilogue, until she has put the last card away. */
import type { Stretch } from '../../curious-player'

export const EPILOGUE: Stretch = {
  day: 5,
  isOver: ({ story }) => story.dayFourSleep?.phone?.epilogueMall?.phase === 'done',
  knows: [[/^想去的地方/, '大理']],
  solves: [
    [/今天想去哪里？(?!.*选择车型)/s, [{ field: '目的地', text: '东川' }, /北区一楼入口/]],
    [/实况/, ['拍摄照片', /^返回手机主页/]],
    [/这一刻，想说点什么/, ['发送']],
  ],
  heeds: [/^确认付款/, /^选购温柔/, /^确认打车/, /^告诉林晴/],
}
