/** The frame of a page: its head, what scrolls, and what stays at its foot. */
import type { ComponentChildren, HTMLAttributes, Ref } from 'preact'
import { backLabel, goBack, isAwaitedBackHome, isHeld } from '../navigation'
import { playing } from '../session'
import { Touch } from './button'
import { classes } from './classes'
import { NewsDot } from './tile'
import './page.css'

interface Props {
  title: string
  subtitle?: string
  /** Between head and content, and not scrolling: tabs, say. */
  top?: ComponentChildren
  foot?: ComponentChildren
  class?: string
  scroller?: Ref<HTMLDivElement>
  children: ComponentChildren
}

interface ScrollProps extends Omit<HTMLAttributes<HTMLDivElement>, 'class'> {
  class?: string
  scroller?: Ref<HTMLDivElement>
}

export const Page = ({ title, subtitle, top, foot, scroller, children, ...rest }: Props) => (
  <section class={classes('page', rest.class)}>
    <Head>
      <h1>
        {title}
        {subtitle && <small>{subtitle}</small>}
      </h1>
    </Head>
    {top}
    <Scroll scroller={scroller}>{children}</Scroll>
    {foot}
  </section>
)

/** The part of a page that scrolls. */
export const Scroll = ({ scroller, ...rest }: ScrollProps) => (
  // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard must be able to scroll where there is no button
  <div {...rest} class={classes('scroll', rest.class)} ref={scroller} tabIndex={0} />
)

/** Begins with the way back, unless the story holds her. */
export const Head = ({ children }: { children: ComponentChildren }) => (
  <header class="head">
    {!isHeld() && <Back />}
    {children}
  </header>
)

function Back() {
  if (!playing) return <Touch label="返回主页" icon="back" leadsBack onClick={goBack} />
  const awaited = isAwaitedBackHome()
  return (
    <Touch label={awaited ? `${backLabel()}，有新内容` : backLabel()} icon="back" leadsBack onClick={goBack}>
      {awaited && <NewsDot />}
    </Touch>
  )
}

export const Caption = ({ children, note }: { children: ComponentChildren; note?: ComponentChildren }) => (
  <h2 class="caption">
    {children}
    {note && <small>{note}</small>}
  </h2>
)

/** The middle of a page or list that has nothing to show. */
export const Empty = ({ children }: { children: ComponentChildren }) => <div class="empty">{children}</div>
