import type { ReactNode } from 'react'
import { type Fields, int, local, looseInt, looseText, Model, text } from '@/platform/model'

export class TabBarDataModel<Kind = unknown> extends Model {
  tabID?: string
  tabName?: string
  tabMobileType?: number
  tabType?: number
  /** What the tab stands for, where a screen builds its own tabs. */
  kind?: Kind
  view?: ReactNode

  static fields: Fields<TabBarDataModel> = {
    tabID: text.key('tabId'),
    tabName: text,
    tabMobileType: int,
    tabType: int,
    kind: local,
    view: local,
  }
}

/** A tab of the home page. */
export class IndexTabModel extends Model {
  tabID?: string
  tabName?: string
  tabType?: number
  tabIcon?: string
  tabMobileType?: number
  /** For type 6, the id of the organisation shown. */
  relatedID?: string

  static fields: Fields<IndexTabModel> = {
    tabID: looseText.key('tabId'),
    tabName: looseText,
    tabType: looseInt,
    tabIcon: looseText,
    tabMobileType: looseInt,
    relatedID: looseText,
  }

  static readonly homeSuportTypes: readonly number[] = [1, 2, 3, 4, 5, 6]
}
