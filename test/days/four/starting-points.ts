/** A player who has come along the main road to a place in the fourth day. */
import { endOf, morningOf } from '../../main-road'
import { FOURTH_MORNING } from './day-four'
import { COUNTERATTACK, debating, PLAIN_MEAL } from './debate-to-night'

export const beforeTheDebate = endOf('before-the-debate', () => morningOf(4), FOURTH_MORNING)
export const afterTheDebate = endOf('after-the-debate', beforeTheDebate, debating('good', 'good'))
export const afterTheMeal = endOf('after-the-meal', afterTheDebate, PLAIN_MEAL)
export const atTheVotes = endOf('at-the-votes', afterTheMeal, COUNTERATTACK)
