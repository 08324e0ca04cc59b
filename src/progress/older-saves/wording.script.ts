/** What earlier versions said, and what the game says now. */

type Pairs = [old: string | RegExp, current: string][]

/** Wherever they stand, in this order: a longer phrase comes before the shorter one that it contains. */
export const PHRASES: Pairs = [
  // The house
  ['寝室楼', '宿舍楼'],
  ['寝室', '宿舍'],
  [/\b1栋/g, 'A栋'],
  [/\b2栋/g, 'B栋'],

  // Four days of new rules were once a lockdown of five or seven
  ['封五天', '封四天'],
  ['封七天', '封四天'],
  ['封闭五日', '封闭四日'],
  ['封闭七日', '封闭四日'],
  ['为期五日', '为期四日'],
  ['8. 第五日结束时', '8. 第四日晚上为最后一次检举。第四日结束时'],
  ['第五日结束时', '第四日结束时'],
  ['第五天只有一个阵营', '第四天只有一个阵营'],
  ['封校期间临时管理规则', '即将实施四日特殊新规'],
  ['封闭期间', '新规实施期间'],
  ['封校规则', '校园新规'],
  ['封校的规则', '校园新规'],
  ['封校剩余', '新规实施剩余'],
  ['封校最后一日', '新规实施最后一日'],
  ['封校第', '新规实施第'],
  ['从封校到现在', '从新规实施到现在'],
  ['万一真的封校', '万一新规真的实施'],
  ['封校观察', '新规观察'],
  ['封校通知', '校园通知'],
  ['封校期间', '新规实施期间'],

  // The rules
  ['每晚22:00至次日06:00', '每晚22:00至次日16:00'],
  ['检举正确，被检举者将被请离。', '每晚被检举次数最多的人将被请离学校。'],
  ['第三次错误检举', '第二次错误检举'],

  // Names and rooms
  ['叶舒', '蒋小雪'],
  ['郑宁', '许蓁蓁'],
  ['许棠', '李恬'],
  ['粱音告诉我的', '梁音告诉我的'],
  [/((?:江晓|周茉)[（(]?)318/g, '$1316'],
  ['她曾公开表示自己住316', '她曾公开表示自己住318'],
  [/^assets\/p1\.png$/g, 'assets/p1-room318.png'],

  // The campus was once larger
  [/当前存活：(129|57)人/g, '当前存活人数：57人'],
  ['天哪，你们看校园墙显示的人数，123人', '天哪，你们看校园墙显示的人数，51人'],
  ['当前存活人数：123人', '当前存活人数：51人'],

  // Single lines, which the list of chats quotes after their speaker
  ['我有拖延症吗，谢谢', '我有拖延症…'],
  ['前几天温宁的误判也可能和这个有关', '前几天江晓的误判也可能和这个有关'],
  ['你说我明天睡醒，还能见到你吗？', '我明天睡醒，还能见到你吗？'],
  ['第五章规则已发布', '终章规则已发布'],
]

/** Only in names, in the list of chats and in what the system notes. What somebody has said of her room stays. */
export const WEN = { old: '温宁（306）', current: '温宁（701）' }

/** Only where they are a whole text. */
export const WHOLE_TEXTS = new Map([
  ['CXin0726', 'celine07'],
  ['cxin0726', 'celine07'],
  ['墙哥', '墙墙'],
  ['墙哥被盗号了？', '墙墙被盗号了？'],
  ['我在316，我可以帮你拿', '我在318，我可以帮你拿'],
  ['316与602', '318与602'],
  ['没事，我会等到你愿意告诉我的那天。', '没事，我会等到你愿意告诉我的时候。'],
  ['周禾：我今晚不回学校了', '周禾：家里有急事，需要请假两天回老家'],
])

/** The one line of hers that has changed. She chose it, and did not write it. */
export const HER_QUESTION = {
  old: '你以前说自己住316，为什么现在备注是602？',
  current: '你以前说自己住318，为什么现在备注是602？',
}

/** For each nickname on the wall, those under which its owner once wrote. */
export const EARLIER_NICKNAMES = {
  命运你阿帕次: ['芝士年糕', '早八退散', '草莓软糖'],
  忧郁ID: ['月亮不营业', '果冻不加糖', '晚风不营业', '回复郑宇航'],
  茉莉雨: ['614不熄灯', '吱吱', '匿名用户'],
  momo: ['奶油泡芙', 'Mia', '群同学'],
  小咪脆角: ['小眠'],
  呆呆猫: ['不想早八', '匿名小狗', '想睡觉'],
  一只栗: ['熬夜冠军', '秦蓁'],
  心似我冷冰冰: ['好想毕业', '唐瑶'],
  爱是一场小雨: ['小熊饼干', '今天也想请假'],
  doki: ['谢宁（A栋318）'],
  肯德基蛋挞唯一真神: ['一颗咸蛋黄', '沈可欣（B栋512）'],
  我的世界皓宸: ['我的世界浩辰', '郑宇航'],
  开水鉴心: ['陈浩'],
  地球不好混: ['魏子琪'],
  绘梨衣: ['邵凯（A栋603）'],
  moke_7ov: ['计算机系困狗'],
  想袅袅: ['ovk'],
  看一千次海: ['程昊（B栋417）'],
}
