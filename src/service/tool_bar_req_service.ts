/*
 * Fetches what the match, discovery and home tabs show through one RequestTool, and puts some of
 * the results into one AppBarCacheTool. A load hands back what the server answered, whether or not
 * it is kept, and never falls back to the kept copy. For matches and competitions, a caller that
 * wants that copy reads it with the separate cache methods. The remaining calls pass their query
 * straight on to a request group.
 */
import { AppBarCacheTool } from '@/cache/app_bar_cache_tool'
import { MatMenuType } from '@/common/match_menus'
import type { MatComp } from '@/models/match/mat_comp'
import type { MatDataModel } from '@/models/match/mat_data_model'
import type { RequestFind } from '@/request/request_find'
import type { Id, Text } from '@/request/request_group'
import type { RequestHome } from '@/request/request_home'
import type { RequestMatch } from '@/request/request_match'
import type { RequestOrganization } from '@/request/request_organization'
import { RequestTool } from '@/request/request_tool'
import { withoutShieldedCards } from '@/request/shield_filter'

/**
 * Leaving out `sportType` is a choice of its own: the list then counts as that of the hot menu
 * when it is kept.
 */
interface MatchFilter {
  isFavorite?: boolean
  isHot?: boolean
  sportType?: number
}

/**
 * The data of the main tabs. With `save`, a result is kept for when the device is offline;
 * a failed or empty one leaves the kept copy as it is.
 */
export class ToolBarReqService {
  private readonly _cache = new AppBarCacheTool()
  private readonly _request = new RequestTool()

  // The match tab

  async getMatchData(displayDate: Text, save: boolean, isFuture?: boolean, filter: MatchFilter = {}) {
    const { isFavorite, isHot, sportType } = filter
    const days = await this._request.match.getMatchList({
      DisplayDate: displayDate,
      isFavorite,
      isFuture,
      IsHot: isHot,
      sportType,
    })
    // Favourites are left out because they would replace the full list under the same menu. The
    // key is the sport alone, so a saved list takes the place of the one for another date. `??`
    // keeps sport 0 as 0, where `||` would file it under hot; with sport 1 the list goes under 1,
    // even if `isHot` is set.
    if (save && !isFavorite && days?.length) this._cache.matchSave(days, sportType ?? MatMenuType.hot)
    return days
  }

  async getCompetitionList(query: Parameters<RequestMatch['getCompetitionList']>[0], save: boolean) {
    const list = await this._request.match.getCompetitionList(query)
    if (save) this._cache.matchCompetitionSave(list)
    return list
  }

  /**
   * `menu` is the key that `getMatchData` saved under: a sport type, or `MatMenuType.hot` for a
   * list without one.
   */
  async getMatchDataCache(menu: number): Promise<MatDataModel[]> {
    return this._cache.getMatch(menu)
  }

  async getMatchCompetitionCache(): Promise<MatComp | undefined> {
    return this._cache.getMatchCompetition()
  }

  // The discovery tab

  async getFindPlaza(save: boolean, minTime: Text) {
    const plaza = await this._request.find.getFindPlaza(minTime)
    // `minTime` isn't handed to the cache, so only the caller's `save` tells which part of the
    // plaza is worth keeping.
    if (save && plaza.list?.length) this._cache.findPlazaSave(plaza)
    return plaza
  }

  getFindPlazaFollows(minTime: Text) {
    return this._request.find.getFindPlazaFollows(minTime)
  }

  async getFindTopContent(save: boolean) {
    const content = await this._request.find.getFindTopic()
    if (save) this._cache.findTopContentSave(content)
    return content
  }

  getCircleMain(query: Parameters<RequestFind['getCircleMain']>[0]) {
    return this._request.find.getCircleMain(query)
  }

  getHuaTiMain(query: Parameters<RequestFind['getTopicCont']>[0]) {
    return this._request.find.getTopicCont(query)
  }

  async getFindActivity(page: number) {
    const activities = await this._request.find.getFindActivity(page)
    // There is no `save` here: whatever isn't empty is kept. An empty page, such as one past the
    // end, leaves the kept activities alone.
    if (activities.length) this._cache.findFindActivitySave(activities)
    return activities
  }

  async getFindLive() {
    const groups = await this._request.find.getFindLive()
    // Unlike the activities, the groups may be missing altogether, hence the `?.`. Nobody has to
    // ask for keeping here either.
    if (groups?.length) this._cache.findLiveSave(groups)
    return groups
  }

  // The home tab

  /** Without the rooms that the user has shielded. */
  async getLiveRoomList(query: Parameters<RequestHome['getLiveRoomListData']>[0]) {
    const rooms = await this._request.home.getLiveRoomListData(query)
    // Filters after the server has cut the page, so a page can be shorter than what was sent: a, b
    // and c with b shielded become a and c. A short list is therefore no sign of the last page.
    // The other fields of the model stay as they came.
    rooms.list = await withoutShieldedCards(rooms.list)
    return rooms
  }

  getHotPlayersList(page: number) {
    return this._request.home.getHotPlayersData(page)
  }

  getHotTeamsList(page: number) {
    return this._request.home.getHotTeamsListData(page)
  }

  getOrganizationList(query: Parameters<RequestOrganization['getOrganizationList']>[0]) {
    return this._request.organization.getOrganizationList(query)
  }

  getHotOrganizationList(query: Parameters<RequestOrganization['getHotOrganizationList']>[0]) {
    return this._request.organization.getHotOrganizationList(query)
  }

  /**
   * `isQuiet` only travels on as an option of the request; nothing here acts on it or keeps the
   * result.
   */
  getIndexRecommend(sportType: Id, isQuiet: boolean) {
    return this._request.home.getHomeRecommendData(sportType, { isQuiet })
  }

  getIndexRecommendAttentionCompetition(sportType: Id) {
    return this._request.home.getHomeRecommendCompetitionMatchLive(sportType)
  }

  getIndexSameCity() {
    return this._request.home.getHomeSameCityData()
  }
}
