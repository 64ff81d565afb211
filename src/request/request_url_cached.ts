import { AppDomainsLogFloatViewEbModel, PrivacyEventModel } from '@/common/events'
import { type ServerSet, settings } from '@/common/settings'
import { ApiUrlConfigModel } from '@/models/config/api_url_config_model'
import { preferences } from '@/platform/preferences'
import { G } from '@/utils/g'
import { delRequestLogLater } from '@/utils/g/request_log'
import { StringTool } from '@/utils/text/string_tool'

const API_URL_KEY = 'api_url'
const APP_DOMAINS_KEY = 'appDomainsKey'
const BUILT_IN_KEY = 'builtInServers'
const FIRST_LAUNCH_KEY = 'IsNotFirstLaunchApp'
const PROBE_TIMEOUT_MS = 5000

function _apiBase(host: string): string {
  return `${host.replace(/\/?$/, '/')}api/`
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
  private static _lastSelection = 0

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
    const builtIn = JSON.stringify([settings.production, settings.test])
    // Saved addresses would otherwise outlive a build that names other servers.
    const moved = (preferences.getString(BUILT_IN_KEY) ?? builtIn) !== builtIn
    preferences.setString(BUILT_IN_KEY, builtIn)

    this.apiConfig = saved?.baseUrl && saved.socketUrl && !moved ? saved : this.builtInConfig(this.isTestMode)
    this.apiConfig.checkProtocol = saved?.checkProtocol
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
    const { hosts } = this.servers
    this.apiConfig.baseUrl = _apiBase(hosts[0])
    preferences.setJson(APP_DOMAINS_KEY, hosts)
  }

  /** Probes all known hosts at once; the first that answers becomes the API base. */
  static async filterTheBestApiHost(): Promise<void> {
    if (Date.now() - this._lastSelection <= this.updateAppDomainsTimeDiff) return
    this._lastSelection = Date.now()
    const probes = this._appDomains.map(async (host) => {
      const base = _apiBase(host)
      const signal = AbortSignal.timeout(PROBE_TIMEOUT_MS)
      const response = await fetch(new URL('../ping', base), { cache: 'no-store', signal })
      if (!response.ok) throw new Error(`${host} is not well`)
      return base
    })
    this.apiConfig.baseUrl = await Promise.any(probes).catch(() => this.apiConfig.baseUrl)
    this.logForTesters(`-----最优域名为：${this.apiConfig.baseUrl}`)
  }

  static logForTesters(msg: string): void {
    if (!G.isPubVersion) G.eventBus.fire(AppDomainsLogFloatViewEbModel.of({ msg }))
  }

  static get servers(): ServerSet {
    return this.isTestMode ? settings.test : settings.production
  }

  private static get _appDomains(): string[] {
    const stored = preferences.getJson(APP_DOMAINS_KEY)
    const known = Array.isArray(stored) ? stored.filter((host) => typeof host === 'string') : []
    return [...new Set([...this.servers.hosts, ...known])]
  }

  static builtInConfig(isTest: boolean): ApiUrlConfigModel {
    const { hosts, socketUrl, webUrl } = isTest ? settings.test : settings.production
    return ApiUrlConfigModel.of({
      baseUrl: _apiBase(hosts[0]),
      socketUrl,
      webViewUrl: webUrl,
      h5Url: `${webUrl}tovaweb/index.html`,
      isTest: Number(isTest),
    })
  }
}
