// What the commands need to know of a picture, drawing or sound. A source file's default export is a list of these.

export interface Asset {
  /** Where it goes, below public/assets. */
  paths: string[]
  /** Does the quick part of the work: builds the stage, writes the SVG, computes the samples. */
  draft(): Draft
}

export interface Draft {
  /** Everything that decides the result. When this changes, the finished file is out of date. */
  content: (string | NodeJS.ArrayBufferView)[]
  /** A PNG to judge it by. */
  preview(): Promise<Buffer>
  /** The bytes of the finished file, in the format that its path asks for. */
  finish(path: string): Promise<Buffer>
}
