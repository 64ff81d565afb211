/*
 * Sends the requests for the start of the app, the home page and the lists opened from it. Sport
 * and city choices are first brought into the form that each endpoint takes, by `_homeChoices`,
 * `_city` and the sport filters. Two home feeds are also written to the device, but only when they
 * hold something, so an empty or refused reply never replaces a saved one. Some methods return
 * models and others the bare reply, which their callers must read themselves.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { MenuAct } from '@/common/menu_act'
import { RefereeCoachDataModel } from '@/models/career/referee_coach_data_model'
import { LaunchPageModel } from '@/models/config/launch_page_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import { DisGroupModel, GroupDataModel } from '@/models/content/feed_models'
import { LiveRoomListModel } from '@/models/live/live_room_list_model'
import { PlayerInfoDataModel } from '@/models/player/player_info_data_model'
import { TeamModel } from '@/models/team/team_model'
import { preferences } from '@/platform/preferences'
import { showUnasked } from '@/platform/unasked'
import { JsonTool } from '@/utils/files/json_tool'
import { G } from '@/utils/g'
import { learnFollowed } from './follows'
import { readAgain } from './lost_host'
import { type Id, type Ids, RequestGroup, type Text } from './request_group'
import { RequestURLCached } from './request_url_cached'
import { dropShielded } from './shield_filter'
import { feedSport, homeSport, menuSport } from './sport_filter'

const LAUNCH_TIMEOUT_MS = 3000

/**
 * Made for spreading: without an id it gives undefined, which adds no key at all, so the server
 * sees no city instead of an empty one. '31' gives `{ cityId: 31 }`.
 */
function _city(id: Text) {
  return id ? { cityId: Number(id) } : undefined
}

/**
 * Read anew at each call, so pages loaded before and after a change of sport or city may not
 * belong together.
 */
function _homeChoices() {
  return { sportType: homeSport(G.customSportType), ..._city(G.homeCityID) }
}

export class RequestHome extends RequestGroup {
  /** The start doesn't wait for a slow server; a user who needs it does. */
  async getLaunchData({ isPatient = false } = {}) {
    const options = { timeout: isPatient ? undefined : LAUNCH_TIMEOUT_MS, quiet: true }
    // Passed as a function, not as a promise, so that `readAgain` can send the request afresh.
    const reply = await readAgain(() => this.post('StartUp', undefined, options))
    const launch = reply.ok ? reply.one(LaunchPageModel) : undefined
    const domains = launch?.configData?.appDomains
    // Done before the launch data is returned, so whoever waits for it finds the new hosts already
    // merged.
    if (domains) RequestURLCached.mergeAppDomains(domains)
    return launch
  }

  /** `data` is the area code of the caller's city. */
  cityTxCode() {
    return this.post('CityTxCode', undefined, { quiet: true })
  }

  getCityList() {
    return this.post('CityList', { getType: 1 })
  }

  /** Keeps the reply for the next start, like the followed competitions. */
  async getHomeRecommendData(sportType: Id, { isQuiet = false } = {}) {
    const reply = await this.post('IndexRecommend', feedSport(sportType))
    // The start asks for it under an advert, where nobody would know what the words are about.
    if (!reply.ok && !isQuiet) showUnasked(() => reply.coded.okOrToast('数据获取失败'))
    const groups = reply.ok ? reply.list(GroupDataModel, 'groupData') : undefined
    // Stores the reply's whole body, not the parsed groups, so a reader has to unpack it like a
    // fresh reply. The write isn't awaited, and the caller gets its groups without waiting for the
    // disk.
    if (groups?.length) void JsonTool.createJsonFlie('homeRecommendData', reply.body)
    return groups
  }

  async getHomeRecommendCompetitionMatchLive(sportType: Id) {
    // Whoever asked, not whoever is signed in when the reply comes.
    const userID = CacheUserTool.user?.id ?? ''
    const reply = await this.post('CompetitionMatchLive', feedSport(sportType))
    const blocks = reply.rows(DisGroupModel)
    if (blocks.length) {
      // Saved along with the feed to record whose it is, as the followed competitions differ
      // between users. Both are written under the same condition and have to stay together.
      preferences.setString('currentCashUserIdKey', userID)
      void JsonTool.createJsonFlie('homeRecommendAttentionCompetitionData', reply.body)
    }
    return blocks
  }

  async getHomeSameCityData() {
    const reply = await this.post('IndexCity', _homeChoices())
    const groups = reply.require(reply.list(GroupDataModel, 'groupData'))
    // Changes the group in place, which is why the result is ignored and `groups` is returned. The
    // other groups stay unfiltered, and a reply without `citynews` passes undefined.
    await dropShielded(groups.find(({ groupKey }) => groupKey === 'citynews'))
    return groups
  }

  async getHotPlayersData(page: number) {
    return (await this.post('HotPlayers', { ..._homeChoices(), page })).list(PlayerInfoDataModel)
  }

  async getHotTeamsListData(page: number) {
    return (await this.post('HotTeams', { ..._homeChoices(), page })).list(TeamModel)
  }

  async getLiveRoomListData({ liveType, page, sportType }: Ids<'liveType' | 'sportType'> & { page: number }) {
    const body = { liveType, sportType: homeSport(sportType), page }
    return (await this.post('LiveRoomList', body)).page(LiveRoomListModel)
  }

  getMorePopularAnchorList({ cityID, page, sportType }: Ids<'sportType'> & { cityID: Text; page: number }) {
    // Gives the bare reply. Here the sport key starts with a capital, unlike in the home feeds,
    // and sport -1 is sent as null.
    return this.post('LiveAuthorPopularity', { SportType: menuSport(sportType), page, ..._city(cityID) })
  }

  async getMyFollowAnchorList({ page, sportType }: Ids<'sportType'> & { page: number }) {
    const reply = await this.post('MyFollowLiveAuthor', { SportType: menuSport(sportType), page })
    // Takes note of the followed anchors from the same reply before handing it on, so the caller
    // still parses the rows itself.
    learnFollowed(reply.list(DisDataModel), reply)
    return reply
  }

  /** `action` is that of the menu entry: 10015 for referees, 10016 for coaches. */
  async getRefereeCoachList({
    action,
    certificateType,
    cityID,
    name,
    sportType,
  }: Ids<'action' | 'certificateType' | 'cityID' | 'sportType'> & { name: Text }) {
    // The city goes out as `cityID` and as it came, not through `_city`, so a missing one stays in
    // the body as a key.
    const body = { sportType: menuSport(sportType), cityID, certificateType, name }
    // Every action other than that of the referees, a missing one included, asks for coaches.
    const reply = await this.post(action === MenuAct.referees ? 'RefereeList' : 'CoachList', body)
    return reply.rows(RefereeCoachDataModel)
  }
}
