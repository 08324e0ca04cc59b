/**
 * Every repair, under its number. A game notes the last that it has had, so a new one is only ever added at the end.
 * Words come first, since later steps know people by their names; dates come after the last line has been added.
 *
 * The scripts go on changing, and a step must do tomorrow what it does today. Of a script it may use what a row says,
 * since rows keep their numbers, and where the script ends. How many rows it has and who speaks them, a step writes down
 * as it was.
 */
import type { GameState } from '../../phone/records'
import type { Repair } from '../../story/repairs'
import * as chats from './chats'
import * as checkpoints from './checkpoints'
import * as dayOne from './day-one'
import * as dayTwo from './day-two'
import * as dayZero from './day-zero'
import * as groups from './groups'
import * as hospital from './hospital'
import * as lastDays from './last-days'
import * as ledgers from './ledgers'
import { isOlder } from './older'
import * as phases from './phases'
import * as portraits from './portraits'
import * as wall from './wall'
import * as wording from './wording'

export const STEPS: Record<number, Repair> = {
  1: checkpoints.checkpointKnowsItsTime,
  2: checkpoints.checkpointKnowsItsPage,
  3: dayZero.withoutTheFirstGroup,
  4: chats.repliesBelongToTheirChats,
  5: wording.currentWording,
  6: wording.noFullStops,
  7: portraits.facesByTheirIds,
  8: wall.commentsOfToday,
  9: wall.currentNicknames,
  10: wall.postsFromBefore,
  11: wall.whatTheSchoolSaysNow,
  12: chats.theDayBefore,
  13: dayZero.aMinuteToNine,
  14: dayZero.theWallAfterNine,
  15: dayZero.theSchoolTakesOver,
  16: dayZero.suppliesOfToday,
  17: dayZero.parcelsOfTheSameMorning,
  18: dayZero.theWaterIsToldAtOnce,
  19: dayOne.suAsksTheQuestion,
  20: dayOne.jiangxiaoTakesLeave,
  21: dayOne.theShorterNotice,
  22: chats.forwardsAreCards,
  23: dayOne.zhaoCountsTheHouse,
  24: dayOne.theHoursOfTheAfternoon,
  25: dayOne.zhaoTellsItInPieces,
  26: dayOne.theDebateOfToday,
  27: dayOne.theCluesOfToday,
  28: checkpoints.theReportIsYetToCome,
  29: dayOne.lessIsSaidOfSongjia,
  30: dayOne.theTalkIsAtNight,
  31: dayOne.mengshuWaitsForHer,
  32: checkpoints.mengshuBeginsAgain,
  33: dayOne.sparedAfterAll,
  34: ledgers.suspicionByTheDay,
  35: ledgers.everybodyWhoHasGone,
  36: ledgers.theTruthOfToday,
  37: ledgers.theVoteIsAnnounced,
  38: ledgers.recount,
  39: dayTwo.theCountsOfTheMorning,
  40: dayTwo.theMorningOfToday,
  41: dayTwo.motivesAreNoDeath,
  42: dayTwo.zhoumosClueHasTwoForms,
  43: dayTwo.nobodyStaysInBed,
  44: dayTwo.departuresOneByOne,
  45: dayTwo.litianLeavesToo,
  46: dayTwo.linqingIsYetToHear,
  47: dayTwo.whySheDied,
  48: ledgers.heavierLosses,
  49: lastDays.xianingStandsIn,
  50: lastDays.theDefenceOfToday,
  51: lastDays.theMorningTalkIsOver,
  52: lastDays.theRightFacesOfDayFour,
  53: lastDays.theSearchTakesItsTime,
  54: lastDays.theSumsAreLeftToHer,
  55: lastDays.theLastTalkOfToday,
  56: lastDays.endingsByTheirNumbers,
  57: hospital.thePhoneIsComplete,
  58: hospital.theRealWallOfToday,
  59: hospital.theEpilogueOfToday,
  60: phases.waitsOfTheFirstDays,
  61: phases.waitsOfTheLastDays,
  62: phases.waitsOfTheEpilogue,
  63: phases.oneWayToDie,
  64: chats.friendsAreIntroduced,
  65: chats.whoIsStillThere,
  66: chats.noAutomaticFarewells,
  67: chats.theAccountHasNoFace,
  68: portraits.everybodyTheirOwnFace,
  69: chats.datedLines,
  70: groups.groupsWithoutTheDeparted,
  71: wall.theQuestionsOfTheNight,
  72: hospital.theRealWallKeepsItsCounts,
  73: hospital.thePageOfTheSecondPhone,
  74: chats.messagesSayWhatTheyAre,
  75: chats.noReplyIsLeftWaiting,
  76: phases.moreWaitsOfTheFirstDays,
  77: phases.theRideWithoutAQueue,
  78: ledgers.threeMoreElsewhere,
  79: lastDays.theHoursOfTheDebate,
  80: hospital.theCardFollowsTheCall,
  81: portraits.facesArePictures,
  82: groups.room408CountsWhoIsThere,
  83: ledgers.whatSheHasBeenToldIsNoted,
  84: phases.lostByHerReports,
}

const LAST_FOR_EARLIER_VERSIONS = 80

/** Asked once, at the door. A game of this version's own has nothing that the repairs for earlier ones would mend. */
export const needlessFor = (game: GameState) => (isOlder(game) ? 0 : LAST_FOR_EARLIER_VERSIONS)
