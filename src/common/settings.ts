const env = import.meta.env

export interface ServerSet {
  /** API hosts, each ending in "/". The first is in use: what a deployment leaves out is derived from it. */
  hosts: string[]
  socketUrl: string
  webUrl: string
  /** The same pages at the other hosts too. */
  webUrls: string[]
  /** The API of the competition service. */
  competitionUrl: string
}

export function slashed(url: string): string {
  return url.endsWith('/') ? url : `${url}/`
}

/** The bridge tells pages apart by origin, so the local service gives its web app one of its own. */
function _defaultWebUrl(host: string): string {
  return `${host.replace(/\/\/(127\.0\.0\.1|localhost)(?=[:/])/, '//web.localhost')}web`
}

function _servers(prefix: 'VITE_' | 'VITE_TEST_', hostInUse?: string): ServerSet {
  const given = (name: string): string | undefined => env[prefix + name]
  const named = (given('API_HOSTS') || (globalThis.location?.origin ?? '')).split(',')
  const hosts = [...new Set([hostInUse ?? named[0], ...named].map((host) => slashed(host.trim())))]
  const webUrls = hosts.map((host) => slashed(given('WEB_URL') || _defaultWebUrl(host)))
  return {
    hosts,
    socketUrl: given('SOCKET_URL') || `${hosts[0].replace(/^http/, 'ws')}socket`,
    webUrl: webUrls[0],
    webUrls,
    competitionUrl: slashed(given('COMPETITION_URL') || `${hosts[0]}api`),
  }
}

/** What a deployment chooses; the values come from `.env`. */
export const settings = {
  signKey: env.VITE_SIGN_KEY as string,
  analyticsKeys: {
    androidKey: env.VITE_ANALYTICS_ANDROID_KEY as string,
    iosKey: env.VITE_ANALYTICS_IOS_KEY as string,
  },
  isPubVersion: env.VITE_PUB_VERSION === '1',
  /** Whether the app offers memberships and what only VIPs can use, such as barrage colours. */
  vipOffersEnabled: env.VITE_VIP_OFFERS === '1',
  androidOneKeySecret: env.VITE_ANDROID_ONE_KEY_SECRET as string,
  iosOneKeySecret: env.VITE_IOS_ONE_KEY_SECRET as string,
  appLinkHost: env.VITE_APP_LINK_HOST as string,
  paymentWebHost: env.VITE_PAYMENT_WEB_HOST as string,
  openPlatformHost: env.VITE_OPEN_PLATFORM_HOST as string,
  captchaAppID: env.VITE_CAPTCHA_APP_ID as string,
  wecomCorpID: env.VITE_WECOM_CORP_ID as string,
  wecomServiceUrl: env.VITE_WECOM_SERVICE_URL as string,

  /** Where the app has moved to, which may be a host that only the server has named. */
  hostInUse: {} as { production?: string; test?: string },

  get production(): ServerSet {
    return _servers('VITE_', this.hostInUse.production)
  },

  get test(): ServerSet {
    return _servers('VITE_TEST_', this.hostInUse.test)
  },

  get feedback() {
    const local = `${this.production.webUrl}feedback.html`
    return {
      android: (env.VITE_FEEDBACK_ANDROID_URL as string) || local,
      ios: (env.VITE_FEEDBACK_IOS_URL as string) || local,
      defaultAvatar: this.appIcon,
    }
  },

  get statUrl(): string {
    return slashed(env.VITE_STAT_URL || `${this.production.hosts[0]}stat`)
  },

  get captchaUrl(): string {
    return slashed(env.VITE_CAPTCHA_URL || `${this.production.hosts[0]}captcha`)
  },

  get storageUrl(): string {
    return this.storageUrls[0]
  },

  /** What was uploaded through one API host may bear its name. */
  get storageUrls(): string[] {
    return this.production.hosts.map((host) => slashed(env.VITE_STORAGE_URL || `${host}storage`))
  },

  /** Stands in for the picture of what is shared, and of a user without one. */
  get appIcon(): string {
    return `${this.storageUrl}avatar/Korvel.svg`
  },

  /** The hosts that can resize the pictures they serve. */
  get imageHosts(): string[] {
    const others: string[] = env.VITE_IMAGE_HOSTS?.match(/[^,\s]+/g) ?? []
    return [...this.storageUrls.map((url) => url.split('/')[2]), ...others]
  },
}
