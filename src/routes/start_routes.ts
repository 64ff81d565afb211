// The screens that a host can start the app with, each shown on its own.

import { createElement } from 'react'
import { DisDataModel } from '@/models/content/dis_data_model'
import { Route } from '@/platform/navigator'
import { decodeObject } from '@/service/host_calls'
import { FullScreenVideoView } from '@/txplayer/full_screen_video_view'
import { UIState } from '@/txplayer/ui_state'
import { G } from '@/utils/g'
import { UserPageRouter } from './entity/page_routers'
import { RoutersConfig } from './routers_config'

const _startRoutes: Record<string, (params: string) => Route | undefined> = {
  '/login': () => RoutersConfig.getRoutes('/login'),
  '/userHomePage': (userID) =>
    RoutersConfig.getRoutes('/mineFollow', UserPageRouter.of({ userID, isLive: false })),
  '/shortVideoPlayer': (item) =>
    RoutersConfig.getRoutes('/shortVideo', [DisDataModel.fromJson(decodeObject(item))]),
  '/detailPlayer': (video) => {
    const { url, title } = decodeObject(video)
    const uiState = UIState.of({ url: String(url ?? ''), videoTitle: String(title ?? ''), safeTop: true })
    return new Route(createElement(FullScreenVideoView, { uiState, startPosition: 1 }))
  },
}

export function getPageName(text: string): string {
  return text.split('?')[0]
}

/** All that follows the first "?". */
export function parseNativeParams(text: string): string {
  return text.slice(getPageName(text).length + 1)
}

/** Nothing for another name, and nothing, with a word to the user, for parameters that can't be read. */
export function startRoute(text: string): Route | undefined {
  const name = getPageName(text)
  if (!Object.hasOwn(_startRoutes, name)) return undefined
  try {
    return _startRoutes[name](parseNativeParams(text))
  } catch (error) {
    console.warn(`Could not read the parameters of ${name}`, error)
    G.toast('无法打开该链接')
    return undefined
  }
}
