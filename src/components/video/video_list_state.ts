/*
 * Loads the videos of one source page by page and turns the replies into a single kind of entry.
 * The paged list calls _readPage, where the flags of the source choose the request. Videos of
 * players, teams and matches are converted by _entry, while those of organisations and
 * competitions are passed on as they come.
 */
import { type Page, PagedList } from '@/components/lists/paged_list'
import { DisDataModel } from '@/models/content/dis_data_model'
import { DisMediaData } from '@/models/content/dis_parts'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { TeamVideoDataModel } from '@/models/team/team_video_data_model'
import type { Model } from '@/platform/model'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import type { CollectReplayData } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'

/**
 * Every field is optional and the model's own members are left out, so a match's video can be
 * passed as a plain object.
 */
type Video = Partial<Omit<TeamVideoDataModel, keyof Model>>

function _entry(video: Video, { sportType, videoType }: CollectReplayData): DisDataModel {
  // A missing checkVideoPurchase becomes false, since isVideoBought falls back on it while nothing
  // is known about the ticket.
  const { id: contentID, title, urlThumbnail: cover, checkVideoPurchase = false } = video
  const media = DisMediaData.of({
    contentID,
    title,
    littleImg: cover,
    bigImg: cover,
    videoUrl: video.url,
    videoTime: video.time,
    videoSize: video.size,
    videoOriginType: String(videoType),
    paid: video.paid,
  })
  // isVideoBought looks up the ticket by this match; an entry without one would keep the list's
  // mark for good.
  const match = MatInfoDataModel.of({ matchID: video.matchID, sportType })
  return DisDataModel.of({ contentID, title, iconUrl: cover, mediaList: [media], match, checkVideoPurchase })
}

async function _readPage(source: CollectReplayData, page: number): Promise<Page<DisDataModel> | undefined> {
  const { id, sportType, videoType } = source
  const api = new RequestTool()
  // The flags are tested in order: a source with both flags is read as a player's, and one with no
  // flag at all ends up as a competition's.
  if (source.isPlayer || source.isTeam) {
    const reply = await (source.isPlayer
      ? api.player.playerMatchVideo({ page, playerID: id, sportType, videoType })
      : api.team.teamMatchVideo({ page, sportType, teamID: id, videoType }))
    const videos = reply.orTell('数据获取失败').list(TeamVideoDataModel) ?? []
    return { items: videos.map((video) => _entry(video, source)) }
  }
  if (source.isOrganization) {
    return { items: await api.organization.getOrganizationVideos({ organizationID: id, page, videoType }) }
  }
  if (source.isMatch) {
    // This request takes no page number, so the reply is the whole list, and hasMore is false
    // below to stop further loading.
    const videos = await api.match.getMatchVideo({ matchID: id, sportType, videoType })
    const items = videos?.map((video) => {
      const { playName: title, playUrl: url, imageUrl: urlThumbnail, playTime: time, paid } = video
      return _entry({ id: video.id, matchID: id, title, url, urlThumbnail, time, paid }, source)
    })
    // Without videos the result is undefined, which differs from the empty page of a match that
    // has none.
    return items && { items, hasMore: false }
  }
  const competition = await api.competition.getMoreContentVideo({
    competitionID: id,
    page,
    sportType,
    videoType,
  })
  // Only the first list of the first group is read; a reply that lacks it counts as an empty page.
  return { items: competition?.competitionData?.groupData?.[0]?.list?.[0]?.displayDatas ?? [] }
}

/** The videos of a player, a team, a match, an organisation or a competition. */
export class VideoListState extends ViewState<{ source: CollectReplayData }> {
  readonly list: PagedList<DisDataModel> = this.part(
    new PagedList<DisDataModel>({
      isPersonal: true,
      shows: 'match',
      request: ({ page }) => _readPage(this.props.source, page),
      keyOf: (entry) => entry.contentID,
      keepsRows: this.props.source.isTeam || this.props.source.isPlayer,
    }),
  )

  initState(): void {
    const { isTeam, isPlayer } = this.props.source
    // Merely a notice: nothing here holds the list's request back.
    if ((isTeam || isPlayer) && NetStateTool.isOffline) G.toast('当前无网络')
  }
}
