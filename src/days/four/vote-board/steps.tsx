/** What each step of the board of the votes lays before her. */
import type { ComponentType } from 'preact'
import { FollowUp, Options, Question, Result, Slot, Thoughts } from '../../../dorm/board/pieces'
import { playerName } from '../../../phone/owner'
import { Avatar } from '../../../phone/pieces/avatar'
import { Picks } from '../../../phone/pieces/picks'
import { keepDraft } from '../../../phone/session'
import type { CounterattackRecord } from '../counterattack.script'
import { Tickets } from '../votes/tickets'
import { answer, placePhrase, suppose, touch } from './moves'
import { Census, Delegation, marked, Range, Tally } from './pieces'
import {
  type Asked,
  HYPOTHESIS,
  IN_THE_END,
  OPTIONS,
  photoFramesOf,
  SENTENCES,
  SHENS_FIRST_VOTES,
  timelineOf,
  UNION,
  VOTE_PHRASES,
  VOTE_STEPS,
  type VoteRecord,
} from './vote-board.script'

interface Props {
  board: VoteRecord
  counts: CounterattackRecord
}

const STEP_VIEWS: ComponentType<Props>[] = [Count, FixedVotes, FirstVotes, Timeline, Photo, Proof]

export function StepAtHand(props: Props) {
  const { step, done } = props.board
  const [View, { name, title = '' } = {}] = [STEP_VIEWS[step], VOTE_STEPS[step]]
  if (done || !View) return <Done />
  return (
    <>
      <Question kicker={name}>{title}</Question>
      <View {...props} />
    </>
  )
}

const Proved = ({ board }: Pick<Props, 'board'>) =>
  board.result ? <Result lines={VOTE_STEPS[board.step]?.result.map(marked) ?? []} /> : null

const Ask = ({ board, asked }: { board: VoteRecord; asked: Asked }) => (
  <Options
    lettered
    options={Object.entries(OPTIONS[asked])}
    picked={String(board.answers[asked])}
    onPick={(option) => answer(board, asked, Number(option))}
  />
)

function Count({ board }: Props) {
  return (
    <>
      <p class="reason-count">
        身份分配时 · 学生会人数<strong>{UNION.dealt}</strong>
      </p>
      <Census board={board} />
      <p class="reason-line">请点击划去被请离的人数（已划去 {board.crossed.length} 人）</p>
      {board.crossed.length === UNION.gone && !board.result && (
        <FollowUp question="第四日存活的学生会人数是：">
          <Ask board={board} asked="count" />
        </FollowUp>
      )}
      <Proved board={board} />
    </>
  )
}

function FixedVotes({ board }: Props) {
  return (
    <>
      <p class="reason-given">{'学生会拥有内部群聊，并且知道彼此的身份。\n同时，委托人不能将票委托给自己。'}</p>
      <p class="reason-line">将一人拖入“委托人”，再把其他人拖入委托区域。也可点击成员后点击区域。</p>
      <Delegation board={board} />
      <Proved board={board} />
    </>
  )
}

function FirstVotes({ board }: Props) {
  const delegates = [
    ['shen', '沈可欣', SHENS_FIRST_VOTES],
    ['huang', '黄依依', 2],
    ['me', playerName(), 0],
  ] as const
  return (
    <>
      <div class="panel first-count">
        <time>09:37</time>
        {delegates.map(([who, name, votes]) => (
          <p key={who} class="row">
            <Avatar id={who} />
            {name}
            <b class="price">
              {votes}
              <i>票</i>
            </b>
          </p>
        ))}
      </div>
      <p class="reason-ask">
        假设沈可欣是学生会。
        <br />
        <b>她最初的12票中，最多有多少票可以来自同阵营成员？</b>
      </p>
      {board.result ? <NineOfTwelve board={board} /> : <Guess board={board} />}
    </>
  )
}

const Guess = ({ board }: Pick<Props, 'board'>) => (
  <>
    <output class="vote-value">{board.slider}</output>
    <Range
      label="可能的阵营票数量"
      hint="左右拖动滑块，选择票数"
      value={board.slider}
      last={SHENS_FIRST_VOTES}
      ends={{ down: ['减少一票', 'minus'], up: ['增加一票', 'plus'] }}
      onMove={(slider) => keepDraft(board, { slider })}
    />
    <p class="vote-range-ends" aria-hidden="true">
      <span>0</span>
      <span>{SHENS_FIRST_VOTES}</span>
    </p>
  </>
)

const NineOfTwelve = ({ board }: Pick<Props, 'board'>) => (
  <>
    <Tickets count={SHENS_FIRST_VOTES} fixed={UNION.fixedVotes} />
    <Proved board={board} />
    <Thoughts lines={['这还不能证明沈可欣是学生会。', '需要继续观察这9张票是否真的表现出“阵营票”的特征。']} />
  </>
)

function Timeline({ board, counts }: Props) {
  const points = timelineOf(counts)
  const place = Math.min(board.timeline, points.length - 1)
  const point = points[place]
  return (
    <>
      {point && <Tally point={point} locked={board.result} />}
      <Range
        label="回放票数时间轴"
        hint="左右拖动进度条，查看各阶段票数变化"
        value={place}
        last={points.length - 1}
        ends={{ down: ['上一阶段', 'back'], up: ['下一阶段', 'next'] }}
        onMove={(timeline) => keepDraft(board, { timeline })}
      />
      {!board.result && <h3>沈可欣的票数变化中，最异常的部分是——</h3>}
      {board.result ? <Proved board={board} /> : <Ask board={board} asked="stable" />}
    </>
  )
}

function Photo({ board, counts }: Props) {
  const frames = photoFramesOf(counts)
  const point = frames[Math.min(board.photoIndex, frames.length - 1)]
  return (
    <>
      {point && (
        <Tally point={point} locked>
          {board.photoIndex < frames.length - 1 && <i key={board.photoIndex} class="flying-vote" />}
        </Tally>
      )}
      {!board.result && <h3>照片最有可能改变的是谁的判断？</h3>}
      {board.result ? <Proved board={board} /> : <Ask board={board} asked="photo" />}
    </>
  )
}

function Proof({ board }: Props) {
  if (board.sub === 'assemble') return <Assembly board={board} />
  return (
    <>
      <p class="reason-given">{`她们的指控：\n“${playerName()}是学生会。”\n“她申请成为委托人，是为了骗走普通生的票。”`}</p>
      <p class="hypotheses">
        <b>假设A：你是学生会</b>
        <span>假设B：你是普通生</span>
      </p>
      <p class="reason-line">先验证假设A：如果你是学生会——</p>
      {HYPOTHESIS.map(({ around: [before, after], words }, row) => (
        <fieldset key={before} class="supposition" aria-label={`${before}……${after}`} disabled={board.result}>
          {before}
          <Picks
            things={words}
            across={2}
            isPicked={(word) => words.indexOf(word) === board.hypothesis[row]}
            onPick={(word) => suppose(board, row, words.indexOf(word))}
          >
            {marked}
          </Picks>
          {after}
        </fieldset>
      ))}
      <Proved board={board} />
    </>
  )
}

const Assembly = ({ board }: Pick<Props, 'board'>) => (
  <>
    <h3>最终拼接推理</h3>
    <div class="paper reason-sentence">
      {SENTENCES.map(([before, after], slot) => (
        <p key={before}>
          {before}
          <Slot
            word={board.slots[slot] && marked(board.slots[slot])}
            placeholder="选择词条"
            selected={slot === board.slot}
            after={after}
            onClick={() => touch(board, { slot })}
          />
        </p>
      ))}
    </div>
    <fieldset class="phrases" aria-label="词条">
      {board.wordOrder
        .flatMap((word) => VOTE_PHRASES[word] ?? [])
        .map((phrase) => (
          <button
            key={phrase}
            type="button"
            aria-pressed={board.slots.includes(phrase)}
            onClick={() => placePhrase(board, phrase)}
          >
            {marked(phrase)}
          </button>
        ))}
    </fieldset>
  </>
)

const Done = () => (
  <>
    <Tickets count={UNION.fixedVotes} fixed={UNION.fixedVotes} locked />
    <Question>推理完成</Question>
    <Thoughts lines={IN_THE_END} />
    <Result lines={['获得反击结论：', <strong key="conclusion">真正拥有学生会固定票仓的人，是沈可欣</strong>]} />
  </>
)
