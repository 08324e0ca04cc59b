/** What fails in one place leaves the rest alone. However often it fails there, the console hears of it once. */

const told = new Set<string>()

export function tellOnce(place: string, error: unknown) {
  const trouble = `${place}: ${Object(error).message ?? error}`
  if (told.has(trouble)) return
  told.add(trouble)
  console.error(`Trouble in ${place}:`, error)
}

export function contain<Result>(place: string, work: () => Result): Result | undefined {
  try {
    return work()
  } catch (error) {
    tellOnce(place, error)
  }
}
