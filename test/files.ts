/** Files on the disk, for whoever weighs the game. */
import { readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'

export const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((name) => join(folder, name))
    .filter((path) => statSync(path).isFile())

export const megabytesOf = (files: string[]) => files.reduce((bytes, file) => bytes + statSync(file).size, 0) / 1e6
