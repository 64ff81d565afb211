import { HttpClient, TransportError, toastIfOffline } from './http_client'

type Calls<R> = {
  [K in keyof R]: R[K] extends (...args: infer A) => infer T ? (...args: A) => Promise<Awaited<T>> : never
}

/** Stands for a request class and loads its code, with its records, at the first call. */
function _lazy<R>(load: () => Promise<new (client: HttpClient) => R>, client: HttpClient): Calls<R> {
  const call = async (method: string | symbol, args: unknown[]) => {
    const type = await load().catch((error: Error) => {
      toastIfOffline()
      throw new TransportError(error.message)
    })
    const group = new type(client) as Record<string | symbol, (...args: unknown[]) => unknown>
    return group[method](...args)
  }
  return new Proxy({} as Calls<R>, {
    get: (_, method) => (method === 'then' ? undefined : (...args: unknown[]) => call(method, args)),
  })
}

/** The way to every server call: `new RequestTool().match.getMatchList(…)`. */
export class RequestTool {
  private readonly _app = new HttpClient('app')

  get chat() {
    return _lazy(async () => (await import('./request_chat')).RequestChat, this._app)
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

  get stat() {
    return _lazy(async () => (await import('./request_stat')).RequestStat, new HttpClient('stat'))
  }
}
