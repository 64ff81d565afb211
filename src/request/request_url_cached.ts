import { AppDomainsLogFloatViewEbModel, PrivacyEventModel } from '@/common/events'
import { type ServerSet, settings, slashed } from '@/common/settings'
import { ApiUrlConfigModel } from '@/models/config/api_url_config_model'
import { ChangeNotifier } from '@/platform/notifier'
import { preferences } from '@/platform/preferences'
import { G } from '@/utils/g'
import { delRequestLogLater } from '@/utils/g/request_log'
import { StringTool } from '@/utils/text/string_tool'

const API_URL_KEY = 'api_url'
const APP_DOMAINS_KEY = 'appDomainsKey'
const BUILT_IN_KEY = 'builtInServers'
const HOST_KEY = 'apiHost'
const FIRST_LAUNCH_KEY = 'IsNotFirstLaunchApp'
const PROBE_TIMEOUT_MS = 5000
/** How much later than another host the present one may answer and still not count as lost. */
const PATIENCE_MS = 1000

/** Answers the host once it has answered. */
async function _probe(host: string): Promise<string> {
  const signal = AbortSignal.timeout(PROBE_TIMEOUT_MS)
  const response = await fetch(`${host}ping`, { cache: 'no-store', signal })
  if (!response.ok) throw new Error(`${host} is not well`)
  return host
}

/** Which servers the app talks to. */
export class RequestURLCached {
  static apiConfig = new ApiUrlConfigModel()
  static isNotFirstLaunch = false
  static isTestMode = false
  /** A reply that takes longer, in milliseconds, starts the search for a faster host. */
  static slowResponseThreshold = 1000
  /** The least time between two such searches. */
  static updateAppDomainsTimeDiff = 180_000
  /** Tells of a host that no longer answers, once the app has moved to another. */
  static readonly hostLoss = new ChangeNotifier()
  private static _lastSelection = Number.NEGATIVE_INFINITY
  private static _search?: Promise<void>

  static get defaultAppDomains(): string[] {
    return settings.production.hosts
  }

  static get defaultTestAppDomains(): string[] {
    return settings.test.hosts
  }

  static init(): ApiUrlConfigModel {
    delRequestLogLater()
    this.isNotFirstLaunch = preferences.getBool(FIRST_LAUNCH_KEY) === true
    const read = () => preferences.getParsed(API_URL_KEY, (json) => ApiUrlConfigModel.fromJson(json))
    const saved = read()
    this.isTestMode = saved?.isTest === 1
    settings.hostInUse = {}
    const builtIn = JSON.stringify([settings.production, settings.test])
    // Saved addresses would otherwise outlive a build that names other servers.
    const moved = (preferences.getString(BUILT_IN_KEY) ?? builtIn) !== builtIn
    preferences.setString(BUILT_IN_KEY, builtIn)

    this.apiConfig = saved?.baseUrl && saved.socketUrl && !moved ? saved : this.builtInConfig(this.isTestMode)
    this.apiConfig.checkProtocol = saved?.checkProtocol
    settings.hostInUse[this._mode] = this.apiConfig.baseUrl?.replace(/api\/$/, '')
    const host = preferences.getString(HOST_KEY)
    if (host) this._moveTo(host)
    if (moved) {
      this.clearAppDomainsExceptDefault()
      this.saveApiConfig()
    }
    preferences.watch(API_URL_KEY, () => {
      this.apiConfig.checkProtocol = read()?.checkProtocol
      if (this.apiConfig.checkProtocol === 1) G.eventBus.fire(PrivacyEventModel.of())
    })
    return this.apiConfig
  }

  static saveApiConfig(config = this.apiConfig): boolean {
    return preferences.setJson(API_URL_KEY, config)
  }

  static markLaunched(): void {
    preferences.setJson(FIRST_LAUNCH_KEY, true)
  }

  /** Adds the hosts that the server named to those that the fastest one is chosen from. */
  static mergeAppDomains(hosts: string[]): void {
    const usable = hosts.filter(StringTool.isHttpUrl)
    preferences.setJson(APP_DOMAINS_KEY, [...new Set([...this._appDomains, ...usable])])
  }

  static clearAppDomainsExceptDefault(): void {
    preferences.remove(HOST_KEY)
    this._moveTo(undefined)
    preferences.setJson(APP_DOMAINS_KEY, this.servers.hosts)
  }

  /** Probes all known hosts at once; the first that answers becomes the API base. */
  static async filterTheBestApiHost(): Promise<void> {
    if (performance.now() - this._lastSelection <= this.updateAppDomainsTimeDiff) return
    this._lastSelection = performance.now()
    const fastest = await Promise.any(this._appDomains.map(_probe)).catch(() => undefined)
    if (fastest) this._choose(fastest)
    this.logForTesters(`-----最优域名为：${this.apiConfig.baseUrl}`)
  }

  /** After a call without an answer: moves on if the host is silent while another one answers. */
  static leaveLostHost(): Promise<void> {
    this._search ??= this._leaveLostHost().finally(() => {
      this._search = undefined
    })
    return this._search
  }

  static logForTesters(msg: string): void {
    if (!G.isPubVersion) G.eventBus.fire(AppDomainsLogFloatViewEbModel.of({ msg }))
  }

  static get servers(): ServerSet {
    return this.isTestMode ? settings.test : settings.production
  }

  private static get _mode(): 'test' | 'production' {
    return this.isTestMode ? 'test' : 'production'
  }

  /** The one in use comes first. */
  private static get _appDomains(): string[] {
    const stored = preferences.getJson(APP_DOMAINS_KEY)
    const known = Array.isArray(stored) ? stored.filter((host) => typeof host === 'string') : []
    return [...new Set([...this.servers.hosts, ...known.map(slashed)])]
  }

  private static async _leaveLostHost(): Promise<void> {
    const [inUse, ...others] = this._appDomains
    if (others.length === 0) return
    const answer = _probe(inUse)
    // Without a network nobody answers, and nothing is lost.
    const first = await Promise.any([answer, ...others.map(_probe)]).catch(() => inUse)
    const late = G.sleep(PATIENCE_MS).then(() => first)
    const host = await Promise.race([answer.catch(() => first), late])
    if (host === inUse || inUse !== this.servers.hosts[0]) return
    this._choose(host)
    // A host that is only slow may still answer what was sent to it.
    answer.catch(() => this.hostLoss.notifyListeners())
  }

  /** Also for the next start. */
  private static _choose(host: string): void {
    preferences.setString(HOST_KEY, host)
    this._moveTo(host)
  }

  /** Takes along what is derived from the API host, but no address that a tester has typed. */
  private static _moveTo(host: string | undefined): void {
    const old = this.builtInConfig(this.isTestMode)
    settings.hostInUse[this._mode] = host
    const config = this.builtInConfig(this.isTestMode)
    for (const key of ['webViewUrl', 'socketUrl', 'h5Url'] as const) {
      if (this.apiConfig[key] === old[key]) this.apiConfig[key] = config[key]
    }
    this.apiConfig.baseUrl = config.baseUrl
  }

  static builtInConfig(isTest: boolean): ApiUrlConfigModel {
    const { hosts, socketUrl, webUrl } = isTest ? settings.test : settings.production
    return ApiUrlConfigModel.of({
      baseUrl: `${hosts[0]}api/`,
      socketUrl,
      webViewUrl: webUrl,
      h5Url: `${webUrl}tovaweb/index.html`,
      isTest: Number(isTest),
    })
  }
}
