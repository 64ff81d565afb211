import { RequestTool } from '@/request/request_tool'

/** The lists of the home feed's sub-pages. Each answers nothing on failure. */
export class HomeMoreReqService {
  static competitionHotRank(page: number, sportType?: number) {
    return new RequestTool().homeMore.competitionHotRank(page, sportType)
  }

  static subject(fixedType: number | undefined, page: number, { id }: { id?: string } = {}) {
    return new RequestTool().homeMore.subject(fixedType, id, page)
  }

  static subjectSelectedList(getType: number, page: number) {
    return new RequestTool().homeMore.subjectSelectedList(getType, page)
  }
}
