import { type Fields, int, Model, text } from '@/platform/model'

/** What happened in one of the iOS host's own web views. */
export class OnNavigationDelegateEBModel extends Model {
  /** 0 the load failed, 1 it finished, 2 a new title, 3 a new place in the history. */
  type?: number
  title?: string
  viewID?: number
  /** 1 for the first page. */
  pageIndex?: number

  static fields: Fields<OnNavigationDelegateEBModel> = {
    type: int,
    title: text,
    viewID: int.key('viewId'),
    pageIndex: int,
  }
}
