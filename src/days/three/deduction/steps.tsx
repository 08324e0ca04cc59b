/** What each step of the third day's deduction lays before her. */
import type { ComponentType } from 'preact'
import { isPerson, PEOPLE } from '../../../cast/people'
import { openDrawer } from '../../../dorm/board/drawer'
import { Pairing, PersonCard } from '../../../dorm/board/pairing'
import { Note, Question, Slot, Thoughts } from '../../../dorm/board/pieces'
import { hasDeparted } from '../../../phone/departed'
import { Avatar } from '../../../phone/pieces/avatar'
import { Touch } from '../../../phone/pieces/button'
import { classes } from '../../../phone/pieces/classes'
import type { Glyph } from '../../../phone/pieces/glyphs'
import { Icon } from '../../../phone/pieces/icon'
import { Row } from '../../../phone/pieces/panel'
import { closeSheet, openSheet } from '../../../phone/sheets'
import {
  AIM,
  ALL_PAIRINGS,
  BEFORE_THE_GAMBLE,
  type DeductionRecord,
  deductionClues,
  evidenceGap,
  FIFTH_FLOOR,
  FOURTH_FLOOR,
  GAPS,
  type Gap,
  NOTES,
  noSinglePartner,
  PREMISES,
  qiyueIsGone,
  type Suspect,
  TWO_RULES,
} from './deduction.script'
import { answerPremise, fillGap, hasTriedAllPairings, pickClue, pickPerson, untieAll } from './moves'
import './steps.css'

interface Props {
  board: DeductionRecord
}

/**
 * Indexed by board.step, in the same order as STEP. Page draws nothing for a number beyond the
 * end.
 */
export const STEP_VIEWS: ComponentType<Props>[] = [Start, FifthFloor, FourthFloor, Sentence, Gamble]

/**
 * Doubles as the list of clues to lay out: one whose id has no glyph here is left out of the first
 * step's cards, though the drawer is still given all of deductionClues.
 */
const CARDS: Partial<Record<string, Glyph>> = { roster: 'user', elevator: 'map', debate: 'chat' }

/**
 * The first step has two faces under the same step number. A good choice of clues sets
 * premisePending, and the premise question then takes the place of the cards until it is answered
 * rightly.
 */
function Start({ board }: Props) {
  if (board.premisePending) return <Premise board={board} />
  return (
    <>
      <p class="reason-aim">{AIM}</p>
      <Question kicker="从记录里寻找联系" line="选择两张线索卡。点击卡片右上角可阅读原文。">
        从哪两份资料，能找出可能的取件搭档？
      </Question>
      <div class="reason-clues">
        {deductionClues().map(({ id, title, source }) => {
          // The glyph decides whether the card is drawn at all; picked drives both the styling and
          // aria-pressed, so sight and screen reader agree.
          const [icon, picked] = [CARDS[id], board.clues.includes(id)]
          return (
            icon && (
              <div key={id} class={classes('reason-clue', picked && 'is-selected')}>
                <button type="button" class="row" aria-pressed={picked} onClick={() => pickClue(board, id)}>
                  <Icon name={icon} />
                  <span>
                    {title}
                    <small>{source}</small>
                  </span>
                </button>
                <Touch label={`查看${title}原文`} icon="file" onClick={() => openDrawer(deductionClues, id)} />
              </div>
            )
          )
        })}
      </div>
      <Note>群聊中的针对只说明动机，不能直接证明身份。</Note>
    </>
  )
}

/**
 * A tap answers at once, with no choice to confirm. A wrong one leaves this view in place and
 * shows its reason as feedback.
 */
const Premise = ({ board }: Props) => (
  <>
    <Question kicker="先确定调查范围">出发取件前，应该在哪寻找搭档？</Question>
    <Note>{TWO_RULES}</Note>
    <div class="reason-clues">
      {PREMISES.map(({ id, label }) => (
        <div key={id} class="reason-clue">
          <Row onClick={() => answerPremise(board, id)}>{label}</Row>
        </div>
      ))}
    </div>
  </>
)

/**
 * She ties people in pairs, records the pairing with the lit button and begins again, until the
 * count reaches ALL_PAIRINGS. The point of the step is the number of possible pairings, not one
 * right answer.
 */
function FifthFloor({ board }: Props) {
  // Once solved, the people no longer take taps and the redraw button is disabled, so the finished
  // count stands. The lines are gone by then, since recordPairing unties them, and the note
  // explains what the count shows.
  const isSolved = hasTriedAllPairings(board)
  return (
    <>
      <Question kicker="05 / FLOOR" line="依次点击两个人连线，两两一组。点击已连线的人可以取消重连。">
        许蓁蓁可能和谁结伴？这一层有多少种搭档方式？
      </Question>
      <Pairing<Suspect>
        people={FIFTH_FLOOR}
        pairs={board.fivePairs}
        pending={board.pending}
        onPick={isSolved ? undefined : (who) => pickPerson(board, who)}
      />
      <p class="reason-line">{qiyueIsGone()}</p>
      <p class="reason-count">
        不同配对<strong>{board.fiveAttempts.length}</strong>/ {ALL_PAIRINGS}
        <button type="button" class="reason-tool" disabled={isSolved} onClick={() => untieAll(board)}>
          重新连线
        </button>
      </p>
      {isSolved ? (
        <Note heading="搭档不唯一">{noSinglePartner()}</Note>
      ) : (
        <Note>这里只尝试人数上的可能组合，连线不代表已经证实同行。</Note>
      )}
    </>
  )
}

function FourthFloor({ board }: Props) {
  // One flag does two things: it puts xutang among the excluded and takes her out of those who can
  // be tied. Reading it once keeps her from turning up in both places or in neither.
  const isLiGone = hasDeparted('xutang')
  return (
    <>
      <Question kicker="04 / FLOOR">四楼还能排除谁？</Question>
      <div class="reason-excluded">
        <PersonCard who="me" excluded="已知与林晴同行" />
        <PersonCard who="linqing" excluded="无身份；规则不适用" />
        {isLiGone && <PersonCard who="xutang" excluded="取件后已被请离" />}
      </div>
      <p class="reason-line">先阅读行动记录和排除依据，再连接待查对象。</p>
      <Pairing<Suspect>
        people={FOURTH_FLOOR.filter((who) => !isLiGone || who !== 'xutang')}
        pairs={board.fourPairs}
        pending={board.pending}
        onPick={(who) => pickPerson(board, who)}
      />
      <p class="reason-legend">虚线：待验证的搭档假设</p>
      <Note>{evidenceGap() ?? NOTES.fourthFloor}</Note>
    </>
  )
}

/**
 * The sentence is one text with gaps in it. Each gap is a button that opens its own list of words,
 * and the gaps may be filled in any order, since each is stored under its own name.
 */
function Sentence({ board }: Props) {
  // The punctuation is handed to the slot instead of standing after it in the paragraph, so the
  // two are laid out together.
  function gap(name: Gap, mark?: string) {
    const { placeholder, options } = GAPS[name]
    // Finds the word for the stored option id. An unfilled gap matches no entry, the fallback
    // empty array leaves word undefined, and the slot has just its placeholder to show.
    const [, word] = Object.entries(options).find(([id]) => id === board.slots[name]) ?? []
    return <Slot word={word} placeholder={placeholder} after={mark} onClick={() => offerWords(board, name)} />
  }
  return (
    <>
      <Question kicker="把假设变成一个问题">怎样向她们核实？</Question>
      <div class="paper reason-sentence">
        <p>假设宋妍和江柠是取件搭档，其中最针对你和林晴的是{gap('target', '。')}</p>
        <p>
          如果她们都是{gap('identity', '，')}宋妍又说没去取件，那{gap('ask')}也去不了。
        </p>
        <p>请她出示{gap('record', '，')}证明没取件。</p>
      </div>
      <Unknown />
      <Note>{NOTES.plan}</Note>
    </>
  )
}

/**
 * Shared by every gap: the placeholder serves as the title of the sheet and the options as its
 * rows.
 */
function offerWords(board: DeductionRecord, gap: Gap) {
  // One tap both stores the option and closes the sheet. A later tap on the same gap opens the
  // list again and overwrites the choice.
  function take(option: string) {
    fillGap(board, gap, option)
    closeSheet()
  }
  const { placeholder, options } = GAPS[gap]
  openSheet({
    title: placeholder,
    // Options whose id is a person get her avatar and room instead of a glyph. Of the others,
    // identities show a user and the rest a file.
    body: () =>
      Object.entries(options).map(([id, word]) => (
        <Row key={id} icon={isPerson(id) ? undefined : gap === 'identity' ? 'user' : 'file'} onClick={() => take(id)}>
          {isPerson(id) && <Avatar id={id} />}
          {isPerson(id) ? `${word} · ${PEOPLE[id].room}` : word}
        </Row>
      )),
  })
}

function Gamble({ board }: Props) {
  // The step does not advance after the gamble, so this view stays up with the phase at group and
  // has to show the kept plan instead of the bet.
  if (board.phase === 'group') return <Note>{NOTES.kept}</Note>
  return (
    <>
      <Question kicker="信息还缺一块">先等她开口</Question>
      <Pairing people={['songyan', 'jiangning']} pairs={[['songyan', 'jiangning']]} />
      <p class="reason-legend">待验证 · 尚未取得物流记录</p>
      <Unknown />
      <Thoughts lines={BEFORE_THE_GAMBLE} />
    </>
  )
}

/**
 * Shown under both the sentence and the gamble, so the open question looks the same in each. The
 * big question mark is hidden from screen readers because the line beside it already says that the
 * identity is unknown.
 */
const Unknown = () => (
  <div class="reason-open">
    <Avatar id="songyan" />
    <p>
      <strong>宋妍 · 405</strong>
      <small>身份：未知</small>
    </p>
    <b aria-hidden="true">？</b>
  </div>
)
