import type { Handlers } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { notices } from '../notices/notices.ts'

export const handlers: Handlers = {
  StartUp: ({ origin, world }) => ({
    configData: {
      serviceClauseUrl: `${origin}/web/terms.html`,
      privacyClauseUrl: `${origin}/web/privacy.html`,
      defaultAvatars: ['前锋', '中场', '后卫', '门将'].map((name) => pictureUrl(origin, 'avatar', name)),
      versionNumber: '1',
    },
    advertData: notices(world),
  }),

  WebSocketKey: ({ world }) => world.hub.issueKey(),
}
