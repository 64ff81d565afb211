/*
 * Gathers in one reply the legal links, default avatars, tabs, chat phrases and announcements that
 * a client starts with, and has the world's hub issue web socket keys. Phrases and wallet rows are
 * fixed tables here, while home tabs and announcements come from the world.
 */
import type { Handlers } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { webUrl } from '../../web/origins.ts'
import { homeTabs } from '../home/start.ts'
import { announcementJson } from '../notices/notices.ts'

/** The quick phrases of the chats, by sport type. */
const PHRASES = [
  ['好球！', '这脚世界波', '门将神了', '越位了吧', '压上去啊', '主队加油'],
  ['好球！', '三分下雨了', '防守！防守！', '这帽太狠了', '篮板要抢啊'],
]

/** In no order: the app sorts them. */
const WALLET_ROWS = {
  我的礼物: 6,
  我的球票: 1,
  我的收益: 2,
  我的积分: 3,
  我的卡券: 4,
  观赛券: 5,
  我的保险: 7,
}

/**
 * Neither handler asks for a signed-in user. The position of a list in PHRASES is sent as its
 * sportType, so swapping the two lists would give each sport the other's phrases.
 */
export const handlers: Handlers = {
  StartUp: ({ origin, world }) => ({
    configData: {
      serviceClauseUrl: `${webUrl(origin)}terms.html`,
      privacyClauseUrl: `${webUrl(origin)}privacy.html`,
      rechargeAgreementUrl: `${webUrl(origin)}recharge.html`,
      defaultAvatars: ['前锋', '中场', '后卫', '门将'].map((name) => pictureUrl(origin, 'avatar', name)),
      versionNumber: '1',
    },
    indexTabs: homeTabs(world),
    walletTabs: Object.entries(WALLET_ROWS).map(([tabName, tabType]) => ({
      tabName,
      tabType,
      tabIcon: pictureUrl(origin, 'menu', tabName),
    })),
    chatroomCommonWords: PHRASES.map((words, sportType) => ({ sportType, words })),
    advertData: world.notices.announcements.map(announcementJson),
  }),

  WebSocketKey: ({ world }) => world.hub.issueKey(),
}
