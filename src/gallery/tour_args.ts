// What several stops of the tour begin with.
import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { ExtensionOrganiType } from '@/common/organization_enums'
import { AlbumModel } from '@/models/competition/album_model'
import { LaunchPageModel } from '@/models/config/launch_page_model'
import { IndexTabModel } from '@/models/config/tab_models'
import { BkbPlayerModel } from '@/models/match/bkb_player_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { TeamModel, TeamPermiss } from '@/models/team/team_model'
import type { Json } from '@/platform/model'
import { System } from '@/platform/system'
import { RequestTool } from '@/request/request_tool'
import { CompPageRouter, OrganiPageRouter } from '@/routes/entity/competition_routers'
import {
  LiRoomDetailPageRouter,
  MatCreatePageRouter,
  MatDetailsPageRouter,
  PlayerDataPageRouter,
  VideoEditPageRouter,
} from '@/routes/entity/match_routers'
import { SearchPageRouter, ShortVideoPageRouter } from '@/routes/entity/page_routers'
import { AlbumPageRouter, PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import type { Showcase } from './showcase'

/**
 * Takes raw match JSON and parses it here, so a stop can hand over a field of the showcase as it
 * is. Without `pageIndex` the key is still passed, as undefined.
 */
export const match = (json: Json, pageIndex?: number) =>
  MatDetailsPageRouter.of({ matchInfo: MatInfoDataModel.fromJson(json), pageIndex })

export const organisationRecord = (json: unknown) => OrganiDetailModel.fromJson(json as Json)

/**
 * The two halves come from different showcase entries: the player from `boxScoreLine`, the match
 * from `overtime`. A stop cannot choose another match here, only the poster.
 */
export const playerData = ({ overtime, boxScoreLine }: Showcase, poster?: string) =>
  PlayerDataPageRouter.of({
    player: BkbPlayerModel.fromJson(boxScoreLine),
    match: MatDetailModel.fromJson(overtime),
    poster,
  })

/**
 * The trim numbers must agree with each other: the clip runs from 2 to 8, which makes `clipLength`
 * 6, and it ends before the `duration` of 12. Change them together.
 */
export const shortVideo = (path: string) =>
  ShortVideoPageRouter.of({
    path,
    trimStart: 2,
    trimEnd: 8,
    clipLength: 6,
    duration: 12,
    aspectRatio: 9 / 16,
  })

/**
 * `Number` accepts the ids as text or as numbers, but a missing one becomes NaN instead of raising
 * an error.
 */
export const player = ({ playerID, sportType }: Json, tabIndex = 0) =>
  PlayerDetailsPageRouter.of({ playerID: Number(playerID), sportType: Number(sportType), tabIndex })

/** So that the camera shows, and not the question for it. */
export async function allowCamera(): Promise<undefined> {
  // Awaited, so the permission is settled before `_prepare` builds the route. The function
  // resolves to undefined, which is then what the route gets as its arguments.
  await System.requestPermission('camera')
}

export const replaysOf = (match: unknown) => VideoEditPageRouter.of({ match: MatDetailModel.fromJson(match) })

/**
 * `String` also turns a missing id into the text "undefined", so the caller has to pass one that
 * exists.
 */
export const room = (id: unknown, anchorTabIndex?: number) =>
  LiRoomDetailPageRouter.of({ roomID: String(id), anchorTabIndex })

/**
 * Copies just the id and the sport from the given router. Its other fields are dropped, and its
 * tab is replaced even when `tabIndex` is left out.
 */
export const competition = ({ competitionID, sportType }: CompPageRouter, tabIndex?: number) =>
  CompPageRouter.of({ competitionID, sportType, tabIndex })

/**
 * The team always takes the home side; no away team is set.
 */
export function newMatch(team: Json) {
  const { sportType, teamID, teamName } = TeamModel.fromJson(team)
  return MatCreatePageRouter.of({ sportType, homeTeamID: teamID, homeTeamName: teamName, isNew: true })
}

/**
 * Picks the team's album unless `isCompetition` is set, and passes the same flag on so that the
 * page and the data agree.
 */
export function album({ albums }: Showcase, isCompetition = false) {
  // Each showcase entry holds the album beside the fields that name its owner. The album is split
  // off because it has to become a model, while the rest goes to the router unchanged.
  const { album, ...owner } = albums[isCompetition ? 'competition' : 'team'] as Json
  const permission = TeamPermiss.of({ isManager: true })
  // `owner` is spread first, so the fields named after it win should the JSON contain the same
  // keys.
  return AlbumPageRouter.of({ ...owner, isCompetition, album: AlbumModel.fromJson(album), permission })
}

/**
 * Returns a function for a stop's `args`, so the cache is changed when that stop is opened and not
 * when the table of stops is built.
 */
export const startOn = (tabName: string, tabType: number) => (): undefined => {
  StartUpAppCached.launch ??= new LaunchPageModel()
  // Replaces the whole list, leaving one tab to start on, while the other fields of an already
  // cached launch model stay as they were.
  StartUpAppCached.launch.indexTabs = [IndexTabModel.of({ tabName, tabType })]
}

export async function loadLaunchData(): Promise<undefined> {
  // `??=` sends the request only while nothing is cached. A failed request rejects, and the stop
  // then ends as a failure.
  StartUpAppCached.launch ??= await new RequestTool().home.getLaunchData()
}

/** The organisation, as the pages that manage it or that offer partners to it take it. */
export function organisation({ organisations }: Showcase, key: string, partnerKind?: number) {
  // `key` must name an entry of `organisations`, since destructuring undefined throws.
  const { organizationID, organizationType, sportType, logo, name } = organisations[key] as Json
  // With a `partnerKind` the page is titled after that kind, otherwise after the organisation
  // itself. The test is against undefined, so a kind of 0 still counts as a kind.
  return OrganiPageRouter.of({
    organizationID: Number(organizationID),
    organizationKind: Number(organizationType),
    partnerKind,
    name: partnerKind === undefined ? String(name) : ExtensionOrganiType.name(partnerKind),
    logo: String(logo),
    sportType: Number(sportType),
    isManager: true,
  })
}

/** Who manages teams, competitions and organisations of every state of cooperation. */
export const organiser = () => '1003'

export const search = (tabIndex: number) => SearchPageRouter.of({ keyword: '球', tabIndex })
