/*
 * Builds the paged-list options that turn a search keyword into rows, with the match search paged
 * by date on top of the shared part.
 */
import type { Page, PagedListOptions, PageStart } from '@/components/lists/paged_list'
import type { MatDataModel } from '@/models/match/mat_data_model'
import { RequestTool } from '@/request/request_tool'

/** The options of a tab's list: it starts over with each keyword, and asks nothing without one. */
export function resultsOf<T, Found>(keyword: string, request: (start: PageStart<T>) => Promise<Found>) {
  return {
    query: [keyword],
    worksOffline: !keyword,
    request: async (start: PageStart<T>): Promise<Found | never[]> => (keyword ? request(start) : []),
  }
}

export function matchResults(keyword: string): PagedListOptions<MatDataModel> {
  const request = async ({ cursor }: PageStart<MatDataModel>): Promise<Page<MatDataModel>> => {
    const days = await new RequestTool().search.getSearchMatch(keyword, cursor)
    // Days without matches may trail a reply, so paging goes on from the last day that has some.
    // For b with none and c with two, the cursor is c.
    const last = days.findLast(({ matchInfos }) => matchInfos?.length)
    return { items: last ? days : [], cursor: last?.displayDate }
  }
  return { ...resultsOf(keyword, request), keyOf: (day) => day.displayDate, goesOn: true }
}
