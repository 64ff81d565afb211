import type { MatDataModel } from '@/models/match/mat_data_model'
import { compareTexts } from '@/utils/text/string_tool'

/** The days after or before a date. Without one, the server's first page. */
export interface DaysQuery {
  date?: string
  isFuture?: boolean
}

/** Reads the first page again, and from there on as far as the shown days reach. Nothing is a failure. */
export async function renewDays(
  shown: readonly MatDataModel[],
  read: (query: DaysQuery) => Promise<MatDataModel[] | undefined>,
): Promise<MatDataModel[] | undefined> {
  let days = await read({})
  for (const isFuture of [false, true]) {
    const edgeOf = (list?: readonly MatDataModel[]) => list?.at(isFuture ? -1 : 0)?.displayDate
    const isPast = (a?: string, b?: string) => compareTexts(a, b) === (isFuture ? 1 : -1)
    while (days?.length && isPast(edgeOf(shown), edgeOf(days))) {
      const date = edgeOf(days)
      const page = await read({ date, isFuture })
      // Some servers send the same days again.
      if (page && !(edgeOf(page) && isPast(edgeOf(page), date))) break
      days = page && (isFuture ? [...days, ...page] : [...page, ...days])
    }
  }
  return days
}
