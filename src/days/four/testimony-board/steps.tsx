/** What each step of the testimony board lays before her. */
import type { ComponentType } from 'preact'
import { PEOPLE } from '../../../cast/people'
import { Pairing, PersonCard } from '../../../dorm/board/pairing'
import { FollowUp, Note, Options, Question, Result, Slot, Thoughts } from '../../../dorm/board/pieces'
import type { Pair } from '../../../dorm/board/puzzle'
import { Picks } from '../../../phone/pieces/picks'
import { closeSheet, openSheet } from '../../../phone/sheets'
import { wasQiyueStillThere } from '../../two/clearance.script'
import { fillSlot, pickOption, pickPerson, STEP } from './moves'
import {
  AGAINST_THE_CLAIM,
  CLAIMS,
  COMPLETE,
  CONCLUSIONS,
  FIFTH_FLOOR,
  LIFT_RULES,
  type Neighbour,
  type Picked,
  qiyueIsOut,
  SENTENCES,
  SHENS_STATEMENTS,
  TESTIMONY_STEPS,
  TESTIMONY_WORDS,
  type TestimonyRecord,
} from './testimony-board.script'

/**
 * Draws the panel for wherever the board stands. StepAtHand picks a closing view, a question or
 * the result of a solved step from the record's phase, step and result. Clicks go through the
 * moves, which write to that same record, and the views read their picks back from it. Floor
 * serves the testimony and the pairing steps, both while they are open and once they are solved.
 */
interface Props {
  board: TestimonyRecord
}

/**
 * Used for the locked line in Floor, whatever pair the board itself holds.
 */
const KNOWN_PAIR: Pair<Neighbour> = ['hean', 'hanlu']

/**
 * board.step is an index into this list, so its order must follow the numbers in STEP: 2, the
 * pairing, gives Partners. The components can be named before they are written because function
 * declarations are hoisted.
 */
const QUESTIONS: ComponentType<Props>[] = [Testimony, Action, Partners, Identity, Clash, Conclusion]

export function StepAtHand({ board }: Props) {
  // The phase is asked before the step, since finishing the conclusion changes the phase and
  // leaves the step at 5, which would otherwise draw the last question again.
  if (board.phase === 'complete') return <Complete />
  if (board.phase === 'group') return <Ready />
  const Asked = QUESTIONS[board.step]
  if (!board.result) return Asked ? <Asked board={board} /> : null
  // The first text of a result is its heading and the rest are its lines. A step without a result
  // gives no heading and an empty list.
  const [heading, ...lines] = TESTIMONY_STEPS[board.step]?.result ?? []
  return (
    <>
      <Result heading={heading} lines={lines} clash={board.step === STEP.clash} />
      {(board.step === STEP.testimony || board.step === STEP.pairing) && <Floor board={board} />}
    </>
  )
}

function Floor({ board }: Props) {
  const { step, result, pair, pending } = board
  // The known pair is locked once a result is up, and from the start of the pairing step, which
  // builds on it.
  const isLocked = result || step === STEP.pairing
  const [first, second] = pair
  // An empty pair draws no line. On the result of the testimony step her own line is dropped
  // because the locked pair takes its place; in the pairing step it is drawn beside the locked
  // one.
  const hers: Pair<Neighbour>[] = first && second && !(isLocked && step === STEP.testimony) ? [[first, second]] : []
  const named = (two: Pair<Neighbour>) => two.map((who) => PEOPLE[who].name).join('—')
  return (
    <>
      <Pairing<Neighbour>
        people={FIFTH_FLOOR}
        pairs={hers}
        pending={pending}
        settled={isLocked ? { pair: KNOWN_PAIR, note: '已锁定搭档' } : undefined}
        onPick={result ? undefined : (who) => pickPerson(board, who)}
      />
      {(step === STEP.testimony || wasQiyueStillThere()) && <p class="reason-line">{qiyueIsOut()}</p>}
      <div class="reason-pairs">
        {isLocked && <p class="reason-legend locked">{named(KNOWN_PAIR)} · 已锁定</p>}
        {hers.map((two) => (
          <p key={two.join()} class="reason-legend">
            {named(two)}
          </p>
        ))}
      </div>
    </>
  )
}

/**
 * Object.entries accepts both shapes: a record yields its keys, a list its positions as text, so
 * picking the second item of a list stores '1'. The closing 。 is cut from the label alone and does
 * not touch what is stored.
 */
const Pick = ({ board, field, among }: Props & { field: Picked; among: Record<string, string> | string[] }) => (
  <Options
    options={Object.entries(among).map(([id, label]) => [id, label.replace(/。$/, '')])}
    picked={board[field]}
    onPick={(id) => pickOption(board, field, id)}
  />
)

function Testimony({ board }: Props) {
  return (
    <>
      <Question line="根据何安的证词，依次点击两个人建立连线。">哪一组取件搭档已经可以确定？</Question>
      <Floor board={board} />
    </>
  )
}

/**
 * Picking is also submitting here, because pickOption judges at once on this step; the other steps
 * that use Pick wait for submit.
 */
function Action({ board }: Props) {
  return (
    <>
      <Question line="选择一条发言，证明她乘坐过电梯">哪句话能证明沈可欣坐过电梯？</Question>
      <Pick board={board} field="quote" among={SHENS_STATEMENTS} />
    </>
  )
}

function Partners({ board }: Props) {
  return (
    <>
      <Question>沈可欣能和谁一起乘坐电梯？</Question>
      <p class="reason-given">{'① 校园新规第三章：不要独自进入电梯。\n② 沈可欣当天乘坐过电梯。'}</p>
      <Floor board={board} />
    </>
  )
}

/**
 * The second question appears after some evidence is picked, right or wrong. Clash uses the same
 * evidence field, which is possible because submit empties it on the way to the next step.
 */
function Identity({ board }: Props) {
  return (
    <>
      <Question>两人的身份有什么关系？</Question>
      <div class="reason-two">
        <PersonCard who="shen" note="身份：？" />
        <PersonCard who="zhengning" note="身份：？" />
      </div>
      <h3>选择关键信息</h3>
      <Pick board={board} field="evidence" among={LIFT_RULES} />
      {board.evidence && (
        <FollowUp question="两人乘坐同一部电梯后都没有消失，可以得出什么结论？">
          <Pick board={board} field="identity" among={CONCLUSIONS} />
        </FollowUp>
      )}
    </>
  )
}

/**
 * Needs two picks, kept in separate fields, so they can be made in either order and changed until
 * she submits.
 */
function Clash({ board }: Props) {
  return (
    <>
      <Question line="沈可欣早晨的拉票发言">哪一部分与现有证据矛盾？</Question>
      <Pick board={board} field="claim" among={CLAIMS} />
      <h3>提交证据</h3>
      <Pick board={board} field="evidence" among={AGAINST_THE_CLAIM} />
    </>
  )
}

/**
 * A sentence's position in SENTENCES is also its slot number in board.slots, so reordering the
 * sentences would put saved words into the wrong gaps.
 */
function Conclusion({ board }: Props) {
  return (
    <>
      <Question>亲手补全这条推理</Question>
      <div class="paper reason-sentence">
        {SENTENCES.map(({ around: [before, after] }, slot) => (
          <p key={before}>
            {before}
            <Slot
              word={board.slots[slot]}
              placeholder="选择词条"
              after={after}
              onClick={() => offerWords(board, slot)}
            />
          </p>
        ))}
      </div>
    </>
  )
}

/**
 * Opens the word list for one gap. Taking a word fills the slot and closes the sheet; opening it
 * again allows another choice, which overwrites the first.
 */
function offerWords(board: TestimonyRecord, slot: number) {
  function take(word: string) {
    fillSlot(board, slot, word)
    closeSheet()
  }
  openSheet({
    title: '选择词条',
    // Reads the slot when the sheet is drawn, so a word chosen earlier is shown as picked. The
    // sentence is joined with a blank where the word belongs.
    body: () => (
      <>
        <p>{SENTENCES[slot]?.around.join('＿＿')}</p>
        <Picks things={TESTIMONY_WORDS} across={3} isPicked={(word) => word === board.slots[slot]} onPick={take}>
          {(word) => word}
        </Picks>
      </>
    ),
  })
}

/**
 * Takes no board: by this phase the texts are fixed and nothing here can be picked.
 */
const Complete = () => (
  <>
    <Question line={COMPLETE.opening}>推理完成</Question>
    <Result lines={COMPLETE.dilemma} />
    <Thoughts lines={COMPLETE.closing} />
  </>
)

const Ready = () => (
  <>
    <Question>公开推理已准备好</Question>
    <Note>证词与推理已保存。前往群聊，准备对峙。</Note>
  </>
)
