/*
 * Numbers the menus of the match tab and the tabs of a live room, and gives each its Chinese
 * title. The two sets of numbers are independent: 1 is basketball in one and the chat room in the
 * other.
 */
import { enumNames } from './enum_names'

/** The menus of the match tab. */
export enum MatMenuType {
  hot = 99,
  /**
   * Football is 0, so a check for a missing menu has to compare with undefined and not test for
   * truth.
   */
  football = 0,
  basketball = 1,
  competition = 3,
  follow = 9,
  other = 2,
  activity = 4,
}

export const ExtensionMatMenuType = enumNames<MatMenuType>({
  [MatMenuType.hot]: '推荐',
  [MatMenuType.football]: '足球',
  [MatMenuType.basketball]: '篮球',
  [MatMenuType.competition]: '赛事',
  [MatMenuType.follow]: '关注',
  [MatMenuType.other]: '其他',
  [MatMenuType.activity]: '活动',
})

/** The tabs of a live room. */
export enum LiRoomMenuType {
  chatRoom = 1,
  anchor = 2,
  shareRank = 3,
  matchResult = 4,
  matchLive = 5,
  matchSquad = 6,
  matchInfo = 7,
  matchRank = 9,
  matchCollection = 10,
  matchData = 11,
  matchDynamic = 12,
  /**
   * The members don't stand in the order of their numbers, so neither can be derived from the
   * other.
   */
  program = 8,
  hotSelling = 13,
}

export const ExtensionLiRoomMenuType = enumNames<LiRoomMenuType>({
  [LiRoomMenuType.chatRoom]: '聊天室',
  [LiRoomMenuType.anchor]: '主播',
  [LiRoomMenuType.shareRank]: '分享榜',
  [LiRoomMenuType.matchResult]: '赛况',
  [LiRoomMenuType.matchLive]: '直播',
  [LiRoomMenuType.matchSquad]: '阵容',
  [LiRoomMenuType.matchInfo]: '信息',
  [LiRoomMenuType.matchRank]: '人气榜',
  [LiRoomMenuType.matchCollection]: '集锦',
  [LiRoomMenuType.matchData]: '数据',
  [LiRoomMenuType.matchDynamic]: '动态',
  [LiRoomMenuType.program]: '晚会节目',
  [LiRoomMenuType.hotSelling]: '热卖',
})
