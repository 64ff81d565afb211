import { screen } from '@/platform/screen'

export enum FollowListType {
  fans,
  follows,
}

export interface FollowListProps {
  listType: FollowListType
  userID?: string
  /** Lists the player's fans or follows, whoever `userID` is. */
  playerID?: number
  sportType?: number
}

/** The fans of a user or a player, or those whom they follow. It fills a flex column: a tab or a sheet. */
export const MyFollowSubView = screen(() => import('./follows/my_follow_sub_body'))
