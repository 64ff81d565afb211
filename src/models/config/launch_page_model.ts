/*
 * Reads the configuration that the server sends at start-up, such as addresses, adverts, chat
 * phrases and tabs. `LaunchPageModel` is the root, whose `fields` table turns the nested JSON into
 * the other classes here and `IndexTabModel`. Its `afterRead` then puts the wallet tabs in order
 * and cuts the home tabs down to the types the app can show.
 */
import { type Fields, list, looseInt, looseText, Model, record, records } from '@/platform/model'
import { StringTool } from '@/utils/text/string_tool'
import { IndexTabModel } from './tab_models'

export class LaunchConfig extends Model {
  serviceClauseUrl?: string
  privacyClauseUrl?: string
  rechargeAgreementUrl?: string
  /**
   * The share addresses default to an empty string, both here and in `fields`, so their users
   * needn't handle undefined as with the optional addresses above.
   */
  matchH5ShareUrl = ''
  liveH5ShareUrl = ''
  competitionH5ShareUrl = ''
  teamH5ShareUrl = ''
  organizationH5ShareUrl = ''
  collectReplayH5ShareUrl = ''
  /** The version of the service's web pages. */
  versionNumber?: string
  defaultAvatars?: string[]
  /** Hosts that serve the API. */
  appDomains?: string[]

  static fields: Fields<LaunchConfig> = {
    serviceClauseUrl: looseText,
    privacyClauseUrl: looseText,
    rechargeAgreementUrl: looseText,
    matchH5ShareUrl: looseText.or(''),
    liveH5ShareUrl: looseText.or(''),
    competitionH5ShareUrl: looseText.or(''),
    teamH5ShareUrl: looseText.or(''),
    organizationH5ShareUrl: looseText.or(''),
    collectReplayH5ShareUrl: looseText.or(''),
    versionNumber: looseText,
    defaultAvatars: list(looseText),
    appDomains: list(looseText),
  }
}

export class LaunchAdvert extends Model {
  advertID?: string
  title?: string
  webUrl?: string
  /** Milliseconds since the epoch. */
  startTimestamp?: number
  endTimestamp?: number
  /** "8" marks an important notice, whose text is the title. */
  nativeType?: string

  /**
   * `key` gives the JSON name where it differs from the property: `advertID` is read from
   * `advertId`.
   */
  static fields: Fields<LaunchAdvert> = {
    advertID: looseText.key('advertId'),
    title: looseText,
    webUrl: looseText,
    startTimestamp: looseInt,
    endTimestamp: looseInt,
    nativeType: looseText,
  }

  get hasValidWebUrl(): boolean {
    return StringTool.isHttpUrl(this.webUrl)
  }
}

/** The quick chat phrases of one sport. */
export class ChatroomCommonWord extends Model {
  sportType?: number
  words?: string[]

  static fields: Fields<ChatroomCommonWord> = {
    sportType: looseInt,
    words: list(looseText),
  }
}

export class WalletTabs extends Model {
  tabName?: string
  tabIcon?: string
  tabType?: number

  static fields: Fields<WalletTabs> = {
    tabName: looseText,
    tabIcon: looseText,
    tabType: looseInt,
  }
}

/** The server's start-up configuration. */
export class LaunchPageModel extends Model {
  configData?: LaunchConfig
  advertData?: LaunchAdvert[]
  chatroomCommonWords?: ChatroomCommonWord[]
  /** Sorted by type. */
  walletTabs?: WalletTabs[]
  /** The home tabs that this version can show; never an empty list. */
  indexTabs?: IndexTabModel[]
  signImageUrl?: string

  static fields: Fields<LaunchPageModel> = {
    configData: record(() => LaunchConfig),
    advertData: records(() => LaunchAdvert),
    chatroomCommonWords: records(() => ChatroomCommonWord),
    walletTabs: records(() => WalletTabs),
    indexTabs: records(() => IndexTabModel),
    signImageUrl: looseText,
  }

  protected afterRead() {
    // Sorts in place and ascending. A tab without a type counts as 0 and so goes ahead of 1, 2 and
    // 10.
    this.walletTabs?.sort((a, b) => (a.tabType ?? 0) - (b.tabType ?? 0))
    // A missing type counts as 0, which `homeSuportTypes` (1 to 6) lacks, so such a tab is
    // dropped. The tabs that remain keep the server's order.
    const tabs = this.indexTabs?.filter(({ tabType }) => IndexTabModel.homeSuportTypes.includes(tabType ?? 0))
    // An empty result becomes undefined, so that one check covers a list that wasn't sent, an
    // empty one and one of unknown types only, such as a single tab of type 9.
    this.indexTabs = tabs?.length ? tabs : undefined
  }
}
