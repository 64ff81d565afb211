import { type Fields, int, Model, text } from '@/platform/model'

/** Its parameter is the time, so that each share counts. */
const TIMED_SHARE = 10

/** Something the user did that counts towards their tasks. */
export class UserActivityEventParameters extends Model {
  code?: number
  paramId?: string
  taskProgressNum?: number
  sharePlatform?: number
  shareType?: number
  shareTime?: string

  static fields: Fields<UserActivityEventParameters> = {
    code: int,
    paramId: text,
    taskProgressNum: int,
    sharePlatform: int,
    shareType: int,
    shareTime: text,
  }
}

/** The activity that the share sheet reports when the user has shared. */
export class UserShareEventModel {
  readonly paramId: string

  constructor(
    readonly code: number,
    readonly shareType: number,
    { paramId }: { paramId?: number | string } = {},
  ) {
    this.paramId = String(paramId ?? (code === TIMED_SHARE ? Date.now() : 0))
  }
}
