/*
 * Numbers the things a user can follow as the server does, and gives each its Chinese text.
 */
import { enumNames } from './enum_names'

/** What a user can follow. The server has no kind 8. */
export enum FavType {
  player = 0,
  team = 1,
  anchor = 2,
  liveRoom = 3,
  competition = 4,
  match = 5,
  clique = 6,
  topic = 7,
  user = 9,
  news = 10,
  liveActivity = 11,
  organization = 12,
  stadium = 13,
  judge = 14,
  coach = 15,
}

/**
 * Looking up 8, or a kind added on the server later, gives undefined, so callers need a fallback
 * of their own.
 */
export const ExtensionFavType = enumNames<FavType>({
  [FavType.player]: '球员',
  [FavType.team]: '球队',
  [FavType.anchor]: '主播',
  [FavType.liveRoom]: '直播房间',
  [FavType.competition]: '赛事',
  [FavType.match]: '比赛',
  [FavType.clique]: '圈子',
  [FavType.topic]: '话题',
  [FavType.user]: '用户',
  [FavType.news]: '资讯内容',
  [FavType.liveActivity]: '直播活动',
  [FavType.organization]: '机构',
  [FavType.stadium]: '场馆',
  [FavType.judge]: '裁判',
  [FavType.coach]: '教练',
})
