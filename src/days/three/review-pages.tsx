/** The review shows her two large scores and no face. Only the sheets are warm: a person wrote them. */
import { turnTo } from '../../phone/navigation'
import { Button } from '../../phone/pieces/button'
import { at } from '../../phone/routes'
import { toast } from '../../phone/toast'
import { amend } from '../../story/segment'
import { Heading, Instructions, OfficialPage } from './official-page'
import { PAPERS, type Paper, REVIEW_NOTES, type ReviewRecord } from './review.script'
import '../../phone/pieces/paper.css'
import './review.css'

const MARKS = [1, 2, 3, 4, 5]
/**
 * From a sheet to its counterpart, for looking up the mark that is already taken.
 */
const OTHER = { A: 'B', B: 'A' } as const

interface Props {
  review: ReviewRecord
  submit(): void
}

/**
 * The phase alone picks the page. Only 'content' and 'instructions' have one of their own; every
 * other phase, 'done' included, falls through to the list of both sheets, which is why the list
 * also has to cope with a review that is already submitted.
 */
export function ReviewPage({ review, submit }: Props) {
  if (review.phase === 'content') return <Sheet review={review} paper={review.paper ?? 'A'} />
  if (review.phase !== 'instructions') return <Applicants review={review} submit={submit} />
  // The acceptance is kept apart from the phase, because the phase is worked out again each time
  // the page is opened and the notes should not have to be accepted twice.
  const accept = () => amend(review, { instructionsAccepted: true, phase: 'cards' })
  return <Instructions title="阅前须知" notes={REVIEW_NOTES} label="我知道了，开始评审" accept={accept} />
}

function Applicants({ review, submit }: Props) {
  const { A, B } = review.scores
  // Marks begin at 1, so a falsy score can only mean that none was given. The button stays
  // disabled until both are there and differ: 4 and null, or 3 and 3, cannot be sent.
  const footer = review.submittedAt ? (
    <Button onClick={() => turnTo(at('home'))}>返回手机主页</Button>
  ) : (
    <Button confirms data-decides disabled={!A || !B || A === B} onClick={submit}>
      提交评分
    </Button>
  )
  return (
    <OfficialPage footer={footer}>
      <small>校园通 · 匿名评审</small>
      <Heading>被分配的问卷</Heading>
      <p class="aside">{review.submittedAt ? '评分已提交。' : '请为两份答卷给出不同的分数。'}</p>
      <Applicant review={review} paper="A" />
      <Applicant review={review} paper="B" />
    </OfficialPage>
  )
}

interface PaperProps {
  review: ReviewRecord
  paper: Paper
}

function Applicant({ review, paper }: PaperProps) {
  const score = review.scores[paper]
  // One field holds the open sheet, so opening the circles of B closes those of A. Submitting sets
  // it to null, which closes both.
  const isRating = review.rating === paper
  // The old marks are spread in first. After A has been read, opening B leaves both A and B marked
  // as read instead of B alone.
  const read = () => amend(review, { phase: 'content', paper, read: { ...review.read, [paper]: true } })
  return (
    <article class="applicant" aria-label={`问卷${paper}`}>
      <header>
        <h2>问卷{paper}</h2>
        {score ? (
          <p>
            <strong>{score}</strong> / 5
          </p>
        ) : (
          <p>尚未评分</p>
        )}
      </header>
      <div>
        <Button quiet aria-label={`查看内容，问卷${paper}`} onClick={read}>
          查看内容
        </Button>
        {review.submittedAt ? (
          <Button quiet disabled>
            已评分
          </Button>
        ) : (
          <Button
            quiet
            aria-label={`进行评分，问卷${paper}`}
            aria-expanded={isRating}
            onClick={() => amend(review, { rating: paper })}
          >
            进行评分
          </Button>
        )}
      </div>
      {isRating && <Circles review={review} paper={paper} />}
    </article>
  )
}

/**
 * A mark can be changed until she submits, but not taken back to null. To swap A at 4 and B at 2
 * she needs a third mark on the way: B to 3, A to 2, then B to 4.
 */
function Circles({ review, paper }: PaperProps) {
  const taken = review.scores[OTHER[paper]]
  function give(mark: number) {
    // The other score is read again at the moment of the change, since the value that disabled the
    // circles dates from the last rendering. An equal mark is refused with a toast and the scores
    // stay as they were.
    if (mark === review.scores[OTHER[paper]]) toast('两份答卷不得给予相同分数')
    else amend(review.scores, { [paper]: mark })
  }
  return (
    <fieldset class="scores">
      <legend>留校价值评分</legend>
      <div>
        {MARKS.map((mark) => (
          <input
            key={mark}
            type="radio"
            name={paper}
            value={mark}
            aria-label={`问卷${paper}，${mark}分`}
            checked={review.scores[paper] === mark}
            disabled={mark === taken}
            onChange={() => give(mark)}
          />
        ))}
      </div>
      <small>{taken ? `另一份答卷已评${taken}分，此分数不可重复使用。` : '请选择1—5分；选中的圆圈会填实。'}</small>
    </fieldset>
  )
}

function Sheet({ review, paper }: PaperProps) {
  // The sheets can still be read after submitting. The way back then has to lead to 'done', or the
  // record would return to the phase in which marks are given.
  const back = () => amend(review, { phase: review.submittedAt ? 'done' : 'cards' })
  return (
    <OfficialPage footer={<Button onClick={back}>返回问卷列表</Button>}>
      <small>校园通 · 匿名答卷</small>
      <Heading>问卷{paper}</Heading>
      <p class="paper">{PAPERS[paper]}</p>
    </OfficialPage>
  )
}
