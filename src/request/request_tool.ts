/*
 * Gives access to the request classes while loading the code of each only when it is first needed.
 * A getter of `RequestTool` returns a proxy; calling any method on it notes the top page, loads
 * the class or takes the kept one, creates an instance and forwards the arguments. Failures are
 * thrown to the caller, except for calls listed as background, which answer with a fixed value.
 * Loaded classes are shared by all `RequestTool` instances, HTTP clients are not.
 */
import { noteLoss } from '@/platform/comeback'
import { type Route, rootNavigator } from '@/platform/navigator'
import { HttpClient, TransportError, tellIfOffline } from './http_client'
import { Reply } from './reply'

/**
 * Every method comes out as returning a promise, even one that answers directly, since its class
 * may have to be loaded first. Members that are not methods become `never`.
 */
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
    // Tests for the key and not the value: many background calls are listed with undefined as
    // their answer and must still count.
    const inBackground = method in background
    // Read before anything is awaited. While the code loads the user may move on, and the request
    // belongs to the page that made it.
    const page = rootNavigator.topPage
    try {
      // Without an `await` when it is there: the request would only go out after the view's layout.
      const loaded = load()
      const type =
        loaded instanceof Promise
          ? await loaded.catch((cause) => {
              // A failed load is treated like a lost connection, so callers need to handle only
              // one kind of error. The loss is noted for the page even for a background call; only
              // the message is held back.
              const error = new TransportError(cause)
              noteLoss(page)
              if (!inBackground) tellIfOffline(error)
              throw error
            })
          : loaded
      // A new instance for each call, because it is bound to the page of that call.
      const group = new type(client, page) as Record<string | symbol, (...args: unknown[]) => unknown>
      // The `await` keeps a rejected request inside this `try`; a bare `return` would let it pass
      // the `catch` and background calls would fail. Calling through `group` preserves `this`.
      return await group[method](...args)
    } catch (error) {
      if (!inBackground) throw error
      console.warn(error)
      // Hands out the listed value itself, not a copy, so repeated failures on one proxy yield the
      // same object.
      return background[method as keyof R]
    }
  }
  return new Proxy({} as Calls<R>, {
    // Without this exception, awaiting the proxy or returning it from an async function would take
    // it for a promise and call a method named `then`.
    get: (_, method) => (method === 'then' ? undefined : (...args: unknown[]) => call(method, args)),
  })
}

/**
 * A loaded class is kept. Even a repeated `import()` waits for a later task, and by then a closing page has
 * forgotten its password: its tab's last call would ask for it over the page below.
 */
function _kept<R>(load: () => Promise<RequestClass<R>>): () => RequestClass<R> | Promise<RequestClass<R>> {
  // Set only on success, so after a failed load the next call tries again.
  let loaded: RequestClass<R> | undefined
  return () => loaded ?? load().then((type) => (loaded = type))
}

/**
 * Each path is a literal within its own `import()`, so that a bundler can split the classes into
 * separate chunks. A new class needs an entry here and a getter below.
 */
const _classes = {
  chat: _kept(async () => (await import('./request_chat')).RequestChat),
  circle: _kept(async () => (await import('./request_circle')).RequestCircle),
  comments: _kept(async () => (await import('./request_comments')).RequestComments),
  competition: _kept(async () => (await import('./request_competition')).RequestCompetition),
  content: _kept(async () => (await import('./request_content')).RequestContent),
  find: _kept(async () => (await import('./request_find')).RequestFind),
  history: _kept(async () => (await import('./request_history')).RequestHistory),
  home: _kept(async () => (await import('./request_home')).RequestHome),
  homeMore: _kept(async () => (await import('./request_home_more')).RequestHomeMore),
  imageCache: _kept(async () => (await import('./request_image_cache')).RequestImageCache),
  match: _kept(async () => (await import('./request_match')).RequestMatch),
  matchDetails: _kept(async () => (await import('./request_match_details')).RequestMatchDetails),
  message: _kept(async () => (await import('./request_message')).RequestMessage),
  minePublish: _kept(async () => (await import('./request_mine_publish')).RequestMinePublish),
  organization: _kept(async () => (await import('./request_organization')).RequestOrganization),
  player: _kept(async () => (await import('./request_player')).RequestPlayer),
  search: _kept(async () => (await import('./request_search')).RequestSearch),
  stadium: _kept(async () => (await import('./request_stadium')).RequestStadium),
  stat: _kept(async () => (await import('./request_stat')).RequestStat),
  team: _kept(async () => (await import('./request_team')).RequestTeam),
  teamRank: _kept(async () => (await import('./request_team_rank')).RequestTeamRank),
  user: _kept(async () => (await import('./request_user')).RequestUser),
  userActivityEvent: _kept(
    async () => (await import('./request_user_activity_event')).RequestUserActivityEvent,
  ),
  wallet: _kept(async () => (await import('./request_wallet')).RequestWallet),
  webview: _kept(async () => (await import('./request_webview')).RequestWebview),
}

/** The way to every server call: `new RequestTool().match.getMatchList(…)`. */
export class RequestTool {
  /** Fetches the code of calls that are likely to be made next. */
  static async preload(name: keyof typeof _classes): Promise<void> {
    // A failed load rejects here with its original error, as nothing in this method catches it.
    // After success, later calls get the class without waiting.
    await _classes[name]()
  }

  /**
   * Shared by the getters of this instance, except `webview` and `stat`, which create a client of
   * their own on each access.
   */
  private readonly _app = new HttpClient('app')

  get chat() {
    return _lazy(_classes.chat, this._app, {
      getWebSocketKey: undefined,
      historyChatMsgList: undefined,
    })
  }

  get competition() {
    return _lazy(_classes.competition, this._app)
  }

  get imageCache() {
    return _lazy(_classes.imageCache, this._app)
  }

  get organization() {
    return _lazy(_classes.organization, this._app)
  }

  get player() {
    return _lazy(_classes.player, this._app)
  }

  get stadium() {
    return _lazy(_classes.stadium, this._app)
  }

  get team() {
    return _lazy(_classes.team, this._app)
  }

  get teamRank() {
    return _lazy(_classes.teamRank, this._app)
  }

  get circle() {
    return _lazy(_classes.circle, this._app)
  }

  get comments() {
    return _lazy(_classes.comments, this._app)
  }

  get content() {
    return _lazy(_classes.content, this._app)
  }

  get find() {
    // A failed count is answered with 0, so the caller always has a number.
    return _lazy(_classes.find, this._app, { updateLikeCount: 0 })
  }

  get history() {
    return _lazy(_classes.history, this._app)
  }

  get home() {
    return _lazy(_classes.home, this._app, {
      getLaunchData: undefined,
      cityTxCode: new Reply(),
    })
  }

  get homeMore() {
    return _lazy(_classes.homeMore, this._app)
  }

  get match() {
    // An empty `Reply` has `ok` false, so a caller that checks it sees a failure and not an
    // exception.
    return _lazy(_classes.match, this._app, {
      getLivePlayerAdvertising: [],
      adEventCallback: undefined,
      adLivePlayerAdvertisingHitsCallBack: new Reply(),
    })
  }

  get matchDetails() {
    return _lazy(_classes.matchDetails, this._app, {
      getMatchCilckCallback: undefined,
    })
  }

  get message() {
    return _lazy(_classes.message, this._app)
  }

  get minePublish() {
    return _lazy(_classes.minePublish, this._app)
  }

  get search() {
    return _lazy(_classes.search, this._app)
  }

  get user() {
    return _lazy(_classes.user, this._app)
  }

  get userActivityEvent() {
    return _lazy(_classes.userActivityEvent, this._app, { postUserActivityEvent: undefined })
  }

  get wallet() {
    return _lazy(_classes.wallet, this._app)
  }

  get webview() {
    return _lazy(_classes.webview, new HttpClient('web'))
  }

  /**
   * Every call listed here reports something and has no answer to wait for, so a failure must not
   * disturb the user.
   */
  get stat() {
    return _lazy(_classes.stat, new HttpClient('stat'), {
      addDeviceRecord: undefined,
      addPageVisitRecord: undefined,
      addVisitRecord: undefined,
    })
  }
}
