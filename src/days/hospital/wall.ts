/** The real wall. Its posts come when their time has, and one of its readers remembers the dream. */
import { open } from '../../phone/navigation'
import { playerName } from '../../phone/owner'
import { phone, state } from '../../phone/session'
import { type ReplyTarget, unfold } from '../../phone/wall/comments'
import { setCustoms } from '../../phone/wall/customs'
import { addComment } from '../../phone/wall/post-page'
import { type Comment, type ForumPost, postOf, publish } from '../../phone/wall/records'
import { AboveThePosts } from '../../phone/wall/wall-page'
import { copy } from '../../runtime/json'
import { amend, rule, segment } from '../../story/segment'
import { inMs, reached } from '../../story/time'
import { sharedDreamIntent, wantsToDie } from './readings'
import { HOSPITAL_PHONE, hasLostLinqing, hospitalEndingId, hospitalPhone, onThePhone } from './record'
import {
  CLOSURE,
  DREAM_COMMENT,
  DREAMERS_ANSWERS,
  IN_EVERY_ENDING,
  RECOVERY,
  SIGNS_OF_LIFE,
  THE_DREAMER,
} from './wall.script'
import { askForAnAnswer, IdentityOffer, withWallIdentity } from './wall-sheets'

declare module './record' {
  interface HospitalPhoneRecord {
    /** The dreamer answers her once. */
    forumDreamInteraction?: { status: 'pending' | 'done'; dueAt: number; reply: Comment }
  }
}

const ANSWERS_AFTER_MS = 1000

export const realWall = rule({
  on: HOSPITAL_PHONE,
  setUp() {
    AboveThePosts.fill(IdentityOffer, HOSPITAL_PHONE)
    setCustoms(
      {
        categories: ['校园日常', '互助问答', '失物招领'],
        beforePosting: (goOn) => withWallIdentity('确认并继续发帖', goOn),
        answer: (post, target) => askForAnAnswer(post, target, (text) => answer(post, target, text)),
        idPrefixes: { post: 'reality-post', comment: 'reality-reply' },
      },
      HOSPITAL_PHONE,
    )
  },
  settle() {
    const present = `${phone.system.date} ${phone.system.time}`
    for (const post of postsOfHerEnding()) {
      if (!postOf(post.id) && `${post.date} ${post.time}` <= present) publish(copy(post))
    }
  },
  detour(_, route) {
    if (route.view !== 'post' || phone.forumIdentity) return false
    withWallIdentity('确认并查看帖子', () => open(route))
    return true
  },
  opened(_, { view }) {
    if (view === 'wall') hospitalPhone().awakeningWallSeen = true
  },
})

function postsOfHerEnding(): ForumPost[] {
  if (hospitalEndingId() === '023') return [...IN_EVERY_ENDING, RECOVERY]
  const hasSleptOn = state.story.dayFourSleep?.decisions.sleep === 'continue'
  return hasLostLinqing() && hasSleptOn ? [...IN_EVERY_ENDING, CLOSURE] : IN_EVERY_ENDING
}

function answer(post: ForumPost, target: ReplyTarget, text: string) {
  addComment(post, text, target)
  if (target.comment.id !== DREAM_COMMENT || hospitalPhone().forumDreamInteraction) return
  const reply: Comment = {
    id: `${DREAM_COMMENT}-response`,
    ...THE_DREAMER,
    text: dreamersAnswerTo(text),
    replyTo: phone.forumIdentity?.name,
    date: phone.system.date,
    time: phone.system.time,
    likes: 0,
    replies: [],
  }
  amend(hospitalPhone(), { forumDreamInteraction: { status: 'pending', dueAt: inMs(ANSWERS_AFTER_MS), reply } })
}

function dreamersAnswerTo(text: string): string {
  if (wantsToDie(text)) return DREAMERS_ANSWERS.serious
  // By this name the player was known in the dream.
  const name = state.profile?.name ?? playerName()
  const tellsHerName = text.includes(name) && !text.includes(`不是${name}`) && !text.includes(`${name}的`)
  if (!tellsHerName && !sharedDreamIntent(text)) return DREAMERS_ANSWERS.otherwise
  return tellsHerName || phone.forumIdentity?.name.includes(name)
    ? DREAMERS_ANSWERS.sharedByName
    : DREAMERS_ANSWERS.shared(name)
}

export const dreamersAnswer = segment(onThePhone('forumDreamInteraction'), {
  on: HOSPITAL_PHONE,
  over: ({ status }) => status === 'done',
  beat(record) {
    if (!reached(record.dueAt)) return
    const thread = postOf(SIGNS_OF_LIFE)?.replies.find(({ id }) => id === DREAM_COMMENT)
    thread?.replies?.push(copy(record.reply))
    unfold(DREAM_COMMENT)
    amend(record, { status: 'done' })
  },
})
