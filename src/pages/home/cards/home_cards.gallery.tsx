/*
 * Shows home cards side by side in the gallery, with ordinary data and with extreme data. _load
 * fetches rooms and popular anchors once and reshapes the rooms into content items; the component
 * waits for that and then draws its samples. The hand-made models push the cards to their limits:
 * long names, large numbers, unusable values and missing parts.
 */
import { LiActivityCard } from '@/components/live/li_column_view'
import {
  HotAnchorItemView,
  HotLiveItemView,
  HotLiveNewItemView,
  LiView,
} from '@/components/live/live_room_cards'
import { Sample } from '@/gallery/sample'
import { picture, useLoaded } from '@/gallery/support'
import { DisDataModel } from '@/models/content/dis_data_model'
import { DisGroupModel } from '@/models/content/feed_models'
import { MatActivModel } from '@/models/match/mat_activ_model'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { ComHotTopView } from './com_hot_top_view'
import { HomeAnchorStarListView } from './home_anchor_star_list_view'
import { HotAnchorSameCityItemView } from './hot_anchor_same_city_item_view'
import { HotComItemView } from './hot_com_item_view'
import { HotOrganiItemView } from './hot_organi_item_view'
import { HotStarItemView } from './hot_star_item_view'
import { HotTeamItemView } from './hot_team_item_view'

/**
 * Long enough to test how titles, sources, teams and players are cut off in narrow cards.
 */
const LONG = '第十二届滨江区企事业单位职工八人制足球超级联赛'

async function _load() {
  const { home } = new RequestTool()
  // Three rooms at most; a missing reply becomes an empty list, so the slice and the map below
  // still work.
  const rooms =
    (await home.getLiveRoomListData({ liveType: 3, page: 1, sportType: 2 }))?.list.slice(0, 3) ?? []
  const anchors =
    (await home.getMorePopularAnchorList({ cityID: undefined, page: 1, sportType: 2 })).list(DisDataModel) ??
    []
  // The cards for rooms take two shapes of data, so each room is also rewritten under the JSON
  // names that DisDataModel reads. heatDegree fills both hotCount and hitsCount.
  const items = rooms.map((room) =>
    DisDataModel.fromJson({
      contentId: room.id,
      title: room.roomName,
      iconUrl: room.coverPhoto,
      srcName: room.authorName,
      isOnLine: room.isOnline,
      hotCount: room.heatDegree,
      hitsCount: room.heatDegree,
      user: { nickName: room.authorName, photo: room.authorPhoto },
    }),
  )
  return { rooms, anchors, items }
}

/** The cards that no feed of the local service sends, and the others with too much and too little. */
export default function HomeCardsGallery() {
  const [world] = useLoaded(_load)
  if (!world) return null
  // Several values aim at one rule each: rank 128 has no medal, the three-part area is cut to two,
  // the final '>' of topicNames is removed, and bgPhoto is a path, so starBackground falls back to
  // home_star_bg.
  const full = DisDataModel.fromJson({
    ...{ title: LONG, srcName: LONG, areaName: '浙江,杭州,西湖区', status: 3, hotCount: 1234567, rank: 128 },
    ...{ beginDate: '2025-03-01', endDate: '2025-11-30', topicNames: '足球赛事人气榜第一百名>', isFlow: 1 },
    ...{ iconUrl: picture('avatar', '老周'), bgPhoto: '../guide/1' },
    team: { teamName: LONG, win: 128, flat: 32, lose: 64 },
    player: { playerName: LONG, worth: 123456789 },
  })
  // Three degrees of completeness: everything filled in, a team and a player without fields, and a
  // model with nothing set.
  const odd = [full, DisDataModel.fromJson({ team: {}, player: {} }), new DisDataModel()]
  // The organisations get a fourth item because places 1 to 3 have a style of their own, so the
  // plain one shows as well. Only the first two models go through the competition cards; the
  // wholly empty one appears in the lists and strips.
  return (
    <>
      <Sample title="rooms">
        <HotLiveNewItemView items={world.rooms} />
        <LiView items={world.items} />
        <HotLiveItemView title="热门直播" items={world.items} />
        <HotAnchorItemView title="热门主播" />
      </Sample>
      <Sample title="activities">
        <div style={{ display: 'grid', gridTemplateColumns: '1fr 1fr', gap: 12, padding: 12 }}>
          {[0, 2].map((status) => (
            <LiActivityCard
              key={status}
              activity={MatActivModel.of({
                id: '9001',
                title: LONG,
                status,
                startTime: '2030-05-09 19:30:00',
              })}
              onTap={() => G.toast('已点击活动')}
            />
          ))}
        </div>
      </Sample>
      <Sample title="anchors">
        <HomeAnchorStarListView blocks={[DisGroupModel.of({ displayDatas: world.anchors })]} />
      </Sample>
      <Sample title="long and missing data">
        {odd.slice(0, 2).map((item, at) => (
          <div key={at}>
            <HotComItemView item={item} />
            <ComHotTopView item={item} />
          </div>
        ))}
        <HotOrganiItemView items={[...odd, full]} />
        <HotAnchorSameCityItemView items={odd} />
        <HotTeamItemView items={odd} />
        <HotStarItemView items={odd} />
      </Sample>
    </>
  )
}
