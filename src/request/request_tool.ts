import { type Route, rootNavigator } from '@/platform/navigator'
import { HttpClient, TransportError, toastIfOffline } from './http_client'
import { Reply } from './reply'
import type { RequestMatchDetails } from './request_match_details'

type Calls<R> = {
  [K in keyof R]: R[K] extends (...args: infer A) => infer T ? (...args: A) => Promise<Awaited<T>> : never
}

/**
 * The calls of a class that run in the background, each with what it answers when anything goes wrong.
 * They never fail and show nothing, so callers need no `catch`.
 */
type Background<R> = { [K in keyof R]?: R[K] extends (...args: never[]) => infer T ? Awaited<T> : never }

type RequestClass<R> = new (client: HttpClient, page?: Route) => R

/** Stands for a request class and loads its code, with its records, at the first call. */
function _lazy<R>(
  load: () => RequestClass<R> | Promise<RequestClass<R>>,
  client: HttpClient,
  background: Background<NoInfer<R>> = {},
): Calls<R> {
  const call = async (method: string | symbol, args: unknown[]) => {
    const inBackground = method in background
    const page = rootNavigator.topPage
    try {
      const type = await Promise.resolve(load()).catch((error: Error) => {
        if (!inBackground) toastIfOffline()
        throw new TransportError(error.message)
      })
      const group = new type(client, page) as Record<string | symbol, (...args: unknown[]) => unknown>
      return await group[method](...args)
    } catch (error) {
      if (!inBackground) throw error
      console.warn(error)
      return background[method as keyof R]
    }
  }
  return new Proxy({} as Calls<R>, {
    get: (_, method) => (method === 'then' ? undefined : (...args: unknown[]) => call(method, args)),
  })
}

let _matchDetails: typeof RequestMatchDetails | undefined

/**
 * Even a repeated `import()` waits for a later task. By then a closing page has forgotten its password, and
 * its tab's last call would ask for it over the page below.
 */
const _loadMatchDetails = () =>
  _matchDetails ??
  import('./request_match_details').then((file) => (_matchDetails = file.RequestMatchDetails))

/** The way to every server call: `new RequestTool().match.getMatchList(…)`. */
export class RequestTool {
  private readonly _app = new HttpClient('app')

  get chat() {
    return _lazy(async () => (await import('./request_chat')).RequestChat, this._app, {
      getWebSocketKey: undefined,
      historyChatMsgList: [],
    })
  }

  get competition() {
    return _lazy(async () => (await import('./request_competition')).RequestCompetition, this._app)
  }

  get imageCache() {
    return _lazy(async () => (await import('./request_image_cache')).RequestImageCache, this._app)
  }

  get organization() {
    return _lazy(async () => (await import('./request_organization')).RequestOrganization, this._app)
  }

  get player() {
    return _lazy(async () => (await import('./request_player')).RequestPlayer, this._app)
  }

  get stadium() {
    return _lazy(async () => (await import('./request_stadium')).RequestStadium, this._app)
  }

  get team() {
    return _lazy(async () => (await import('./request_team')).RequestTeam, this._app)
  }

  get teamRank() {
    return _lazy(async () => (await import('./request_team_rank')).RequestTeamRank, this._app)
  }

  get circle() {
    return _lazy(async () => (await import('./request_circle')).RequestCircle, this._app)
  }

  get comments() {
    return _lazy(async () => (await import('./request_comments')).RequestComments, this._app)
  }

  get content() {
    return _lazy(async () => (await import('./request_content')).RequestContent, this._app)
  }

  get find() {
    return _lazy(async () => (await import('./request_find')).RequestFind, this._app, { updateLikeCount: 0 })
  }

  get history() {
    return _lazy(async () => (await import('./request_history')).RequestHistory, this._app)
  }

  get home() {
    return _lazy(async () => (await import('./request_home')).RequestHome, this._app, {
      getLaunchData: undefined,
      cityTxCode: new Reply(),
    })
  }

  get homeMore() {
    return _lazy(async () => (await import('./request_home_more')).RequestHomeMore, this._app)
  }

  get match() {
    return _lazy(async () => (await import('./request_match')).RequestMatch, this._app, {
      getLivePlayerAdvertising: [],
      adEventCallback: undefined,
      adLivePlayerAdvertisingHitsCallBack: new Reply(),
    })
  }

  get matchDetails() {
    return _lazy(_loadMatchDetails, this._app, {
      getMatchCilckCallback: undefined,
    })
  }

  get message() {
    return _lazy(async () => (await import('./request_message')).RequestMessage, this._app)
  }

  get minePublish() {
    return _lazy(async () => (await import('./request_mine_publish')).RequestMinePublish, this._app)
  }

  get search() {
    return _lazy(async () => (await import('./request_search')).RequestSearch, this._app)
  }

  get user() {
    return _lazy(async () => (await import('./request_user')).RequestUser, this._app)
  }

  get userActivityEvent() {
    return _lazy(
      async () => (await import('./request_user_activity_event')).RequestUserActivityEvent,
      this._app,
      { postUserActivityEvent: undefined },
    )
  }

  get wallet() {
    return _lazy(async () => (await import('./request_wallet')).RequestWallet, this._app)
  }

  get webview() {
    return _lazy(async () => (await import('./request_webview')).RequestWebview, new HttpClient('web'))
  }

  get stat() {
    return _lazy(async () => (await import('./request_stat')).RequestStat, new HttpClient('stat'), {
      addDeviceRecord: undefined,
      addPageVisitRecord: undefined,
      addVisitRecord: undefined,
    })
  }
}
