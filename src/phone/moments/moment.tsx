/** One post in somebody's moments. */
import { appOf } from '../apps'
import { withPlayerName } from '../owner'
import { Icon } from '../pieces/icon'
import { Picture } from '../pieces/picture'
import { showPlaylist } from '../settings/playlist'
import { toast } from '../toast'
import type { MomentPost, MomentReply, Song } from './records'
import './moment.css'

/**
 * Parts that a post lacks leave no trace, and an empty text gives no paragraph; the date is always
 * drawn. Without `onAnswer` the replies under a post are plain text here and can't be tapped.
 */
export const Moment = ({ date, text, image, imageAlt = '朋友圈配图', linkCard, music, replies = [] }: MomentPost) => (
  <div class="posted">
    {text && <p>{withPlayerName(text)}</p>}
    {image && <Picture class="photo" src={image} alt={imageAlt} loading="lazy" />}
    {linkCard && <LinkCard {...linkCard} />}
    {music && <MusicCard {...music} />}
    <time>{date}</time>
    {replies.length > 0 && <Replies replies={replies} />}
  </div>
)

/**
 * `linkCard` is optional in a post, and `Required` strips the undefined from its type so that the
 * fields can be taken apart. The card is a named group and not a button: a tap does nothing.
 */
const LinkCard = ({ title, detail, status }: Required<MomentPost>['linkCard']) => (
  <fieldset class="enclosure" aria-label={title}>
    <i>
      <Icon name="heart" />
    </i>
    <div>
      {title}
      <small>{detail}</small>
      <small>{status}</small>
    </div>
  </fieldset>
)

/** The game ships no songs: the card points to the playlist, or opens it on a phone without the app that has it. */
const MusicCard = ({ title, artist }: Song) => (
  <button
    type="button"
    class="enclosure"
    aria-label={`播放音乐：${title}`}
    aria-pressed={false}
    onClick={() => (appOf('settings') ? toast('点击设置可查看推荐歌单') : showPlaylist())}
  >
    <i>♪</i>
    <div>
      {title}
      <small>{artist}</small>
    </div>
    ▷
  </button>
)

/**
 * A reply becomes a button when three things meet: the caller takes answers, the reply has an
 * `id`, and it isn't her own. The position serves as key because the `id` may be missing, which
 * suits a list that grows at its end; inserting or reordering would shift the keys.
 */
export const Replies = ({ replies, onAnswer }: { replies: MomentReply[]; onAnswer?(reply: MomentReply): void }) => (
  <ul>
    {replies.map((reply, index) => (
      <li key={index}>
        {onAnswer && reply.id && !reply.hers ? (
          <button type="button" onClick={() => onAnswer(reply)}>
            <Reply {...reply} />
          </button>
        ) : (
          <Reply {...reply} />
        )}
      </li>
    ))}
  </ul>
)

/**
 * Her own text is drawn untouched, while other people's texts and both names pass through
 * `withPlayerName`. With `replyTo` set, the line runs like 林晴回复周禾：白天两份家教，只剩晚上了.
 */
const Reply = ({ name, replyTo, text, hers }: MomentReply) => (
  <>
    <b>{withPlayerName(name)}</b>
    {replyTo && (
      <>
        回复<b>{withPlayerName(replyTo)}</b>
      </>
    )}
    ：{hers ? text : withPlayerName(text)}
  </>
)
