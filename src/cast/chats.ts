/** The chats in which the story is told. */
import type { Friend, PEOPLE } from './people'

/** The help group of women's building B. */
export const HG_ID = 'girls2-help'
export const GROUP_NAME = '女生B栋临时互助群'

/** The help group of building A. */
export const A_GROUP_ID = 'day4-a-group'

/** The account without a name or a face, through which the school asks for the nightly report. */
export const REPORT_CHAT_ID = 'mandatory-day1-report'

export type GroupId = 'room408' | typeof HG_ID | typeof A_GROUP_ID

export type ChatId = GroupId | typeof REPORT_CHAT_ID | (typeof PEOPLE)[Friend]['chat']
