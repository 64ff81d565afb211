/*
 * Serves the search page: its index, the day's ranking, suggestions and the results for each kind
 * of thing. Each method posts one request and keeps no state, so the caller carries the page
 * number or time from one call to the next. They differ in what an empty outcome looks like,
 * undefined in some and an empty list in others, so check the one you call.
 */
import { FindPlazaModel } from '@/models/content/feed_models'
import { SearchHotWordsViewModel } from '@/models/content/search_hot_words_view_model'
import { SearIndexModel } from '@/models/content/search_models'
import { MatActivModel } from '@/models/match/mat_activ_model'
import { MatComp } from '@/models/match/mat_comp'
import { MatDataModel } from '@/models/match/mat_data_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { PlayerInfoDataModel } from '@/models/player/player_info_data_model'
import { TeamModel } from '@/models/team/team_model'
import { type Id, RequestGroup, type Text } from './request_group'

export class RequestSearch extends RequestGroup {
  async getSearchIndex() {
    const reply = (await this.post('SearchIndex')).accepted()
    // Without data the answer is undefined, not an empty index.
    return reply.hasData ? reply.one(SearIndexModel) : undefined
  }

  /** `sportType` 2 asks for all sports. */
  async getMatchListDayRank(sportType: Id) {
    // For all sports the body is left out altogether. Sport 0 still goes out as `{ sportType: 0
    // }`, because the test is for 2 and not for a falsy value.
    const reply = await this.post('MatchListDayRank', sportType === 2 ? undefined : { sportType })
    // `orTell` judges the reply before the list is built, and `orToast` then judges the list.
    // `getSearchLiveProgram` does the same but adds an empty list as a fallback.
    return reply.orTell('列表查询失败').orToast(reply.list(MatInfoDataModel), '列表查询失败')
  }

  /** Suggestions while the user types. */
  async getQueryHotWord(keyWord: string) {
    const reply = await this.post('QueryHotWord', { keyWord }, { quiet: true })
    // A refused reply and one without a list both become an empty list, so a failed suggestion
    // shows as no suggestions.
    return (reply.ok && reply.list(SearchHotWordsViewModel)) || []
  }

  async getSearchLiveProgram(Keywords: Text, page: number) {
    const reply = await this.post('SearchLivePrograms', { Keywords, page })
    return reply.orTell('活动列表查询失败').orToast(reply.list(MatActivModel), '活动列表查询失败') ?? []
  }

  async getSearchCompetition(Keywords: Text, page: number) {
    const reply = await this.post('SearchCompetition', { Keywords, page })
    const competitions = reply.page(MatComp)
    // Undefined tells a reply without data apart from a page that lists no competitions. `page`
    // has run by then, so its own handling of the reply takes place in both cases.
    return reply.hasData ? competitions : undefined
  }

  async getSearchCont(Keywords: Text, minTime: Text) {
    const reply = await this.post('SearchCont', { Keywords, minTime })
    return reply.page(FindPlazaModel)
  }

  async getSearchMatch(Keywords: Text, getTime: Text) {
    const reply = await this.post('SearchMatch', { Keywords, getTime })
    return reply.rows(MatDataModel)
  }

  async getSearchPlayer(Keywords: Text, page: number) {
    // The sport is fixed at null here, while `getSearchTeam` lets the caller choose one.
    const reply = await this.post('SearchPlayer', { Keywords, sportType: null, page })
    return reply.rows(PlayerInfoDataModel)
  }

  async getSearchTeam(Keywords: Text, page: number, { sportType }: { sportType?: number } = {}) {
    const reply = await this.post('SearchTeam', { Keywords, sportType, page })
    return reply.rows(TeamModel)
  }
}
