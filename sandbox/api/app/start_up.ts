import type { Handlers } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { webUrl } from '../../web/origins.ts'
import { announcementJson } from '../notices/notices.ts'

export const handlers: Handlers = {
  StartUp: ({ origin, world }) => ({
    configData: {
      serviceClauseUrl: `${webUrl(origin)}terms.html`,
      privacyClauseUrl: `${webUrl(origin)}privacy.html`,
      defaultAvatars: ['前锋', '中场', '后卫', '门将'].map((name) => pictureUrl(origin, 'avatar', name)),
      versionNumber: '1',
    },
    advertData: world.notices.announcements.map(announcementJson),
  }),

  WebSocketKey: ({ world }) => world.hub.issueKey(),
}
