/** What outlives one game. It knows the days only by their records; no day knows of it. */
import { setUpAchievements } from './achievements'
import { setUpEndings } from './endings'
import { setUpMap } from './map'
import { setUpOlderSaves } from './older-saves'
import { setUpReading } from './reading'
import { setUpReplays } from './replay'

export function setUpProgress() {
  setUpOlderSaves()
  setUpMap()
  setUpEndings()
  setUpAchievements()
  setUpReplays()
  setUpReading()
}
