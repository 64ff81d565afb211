import { type Fields, int, Model, text } from '@/platform/model'

/** Its parameter is the time, so that each share counts. */
const TIMED_SHARE = 10

/** Something the user did that counts towards their tasks. */
export class UserActivityEventParameters extends Model {
  code?: number
  paramID?: string
  taskProgressNum?: number
  sharePlatform?: number
  shareType?: number
  shareTime?: string

  static fields: Fields<UserActivityEventParameters> = {
    code: int,
    paramID: text.key('paramId'),
    taskProgressNum: int,
    sharePlatform: int,
    shareType: int,
    shareTime: text,
  }
}

/** The activity that the share sheet reports when the user has shared. */
export class UserShareEventModel {
  readonly paramID: string

  constructor(
    readonly code: number,
    readonly shareType: number,
    { paramID }: { paramID?: number | string } = {},
  ) {
    this.paramID = String(paramID ?? (code === TIMED_SHARE ? Date.now() : 0))
  }
}
