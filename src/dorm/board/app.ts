/** 进行推理: one app for all deductions. It opens the latest that she may work on. */
import type { ComponentType } from 'preact'
import { addApp } from '../../phone/apps'
import { addPages } from '../../phone/navigation'
import type { View } from '../../phone/routes'

declare module '../../phone/routes' {
  interface Views {
    reasoning: true
  }
}

interface Board {
  view: View
  Page: ComponentType
  /** From then on the app is on her phone. */
  hasBegun(): boolean
  isReady(): boolean
}

/** The latest first. */
const boards: Board[] = []

const readyBoard = () => boards.find(({ isReady }) => isReady())

/** In the story's order. */
export function addBoard(board: Board) {
  if (boards.length === 0) addTheApp()
  boards.unshift(board)
  addPages({ [board.view]: { Page: board.Page, exists: board.isReady, dark: true, Bar: () => null } })
}

const addTheApp = () =>
  addApp({
    id: 'reasoning',
    name: '进行推理',
    icon: 'reasoning',
    tone: 'sand',
    shown: () => boards.some(({ hasBegun }) => hasBegun()),
    disabled: () => !readyBoard(),
    opens: () => readyBoard()?.view ?? 'reasoning',
  })
