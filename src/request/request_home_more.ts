/*
 * Each method posts a page number with its filters and turns the reply into models, as plain rows
 * or, for a subject, as a page.
 */
import { DisDataModel } from '@/models/content/dis_data_model'
import { SelSpecialDetailModel } from '@/models/content/feed_models'
import { type Ids, RequestGroup } from './request_group'
import { feedSport } from './sport_filter'

export class RequestHomeMore extends RequestGroup {
  async competitionHotRank({ page, sportType }: Ids<'sportType'> & { page: number }) {
    return (await this.post('CompetitionHotRank', { page, ...feedSport(sportType) })).rows(DisDataModel)
  }

  async subject({ fixedType, id, page }: { fixedType?: number; id?: string; page: number }) {
    const isFixed = fixedType === 1 || fixedType === 2
    // Spreading false or an empty string adds no key, so `{ fixedType: 3, id: '', page: 1 }` posts
    // only `page`.
    const reply = await this.post('Subject', { page, ...(isFixed && { fixedType }), ...(id && { id }) })
    return reply.page(SelSpecialDetailModel)
  }

  /** `getType`: 0 the selected specials, 1 the knowledge base. */
  async subjectSelectedList(body: { getType: number; page: number }) {
    return (await this.post('SubjectSelectedList', body)).rows(DisDataModel)
  }
}
