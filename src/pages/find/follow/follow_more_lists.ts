/*
 * Describes circles, topics and streamers in one shape, so that a single list component can page
 * through them, open them and let them be followed. Each entry's request renames the fields of its
 * own reply to those of Followable, and its open receives such a row back.
 */
import { FavType } from '@/common/fav_type'
import { CircleMainPageView } from '@/pages/circle/circle_main_page_view'
import type { ActionRunner } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { pushStreamer } from '@/service/open_user'

/**
 * Each field may be missing, so whoever reads a row must cope with undefined.
 */
export interface Followable {
  id?: string
  name?: string
  pic?: string
}

export interface FollowMoreList {
  title: string
  favType: FavType
  request(page: number): Promise<Followable[] | undefined>
  /**
   * The runner comes from the list's component; only the streamer entry makes use of it.
   */
  open(row: Followable, action: ActionRunner): void
}

export const FOLLOW_MORE_LISTS: FollowMoreList[] = [
  {
    title: '圈子',
    favType: FavType.clique,
    async request(page) {
      const circles = await new RequestTool().circle.getCircleList({ page })
      // A circle with circleID '8' and circleName 'Run' becomes a row with id '8' and name 'Run';
      // other fields are dropped.
      return circles.map(({ circleID: id, circleName: name, circlePic: pic }) => ({ id, name, pic }))
    },
    open: ({ id }) => CircleMainPageView.startMyself(id),
  },
  {
    title: '话题',
    favType: FavType.topic,
    async request(page) {
      const topics = await new RequestTool().circle.getHuatiList(page)
      return topics.map(({ topicID: id, topicName: name, topicPic: pic }) => ({ id, name, pic }))
    },
    open: ({ name }) => CircleMainPageView.startMyself(name),
  },
  {
    title: '主播',
    favType: FavType.user,
    async request(page) {
      const anchors = await new RequestTool().find.getAnchorList(page)
      return anchors.map(({ userID: id, authorName: name, photo: pic }) => ({ id, name, pic }))
    },
    open: ({ id }, action) => void pushStreamer(action, id),
  },
]
