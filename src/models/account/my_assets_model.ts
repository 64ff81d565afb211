/*
 * Models storage use as a list of amounts beside a maximum, both in kilobytes, and adds the
 * amounts up on demand.
 */
import { count, type Fields, looseInt, Model, records } from '@/platform/model'

export class UsedSpaceModel extends Model {
  /** Kilobytes. */
  amount = 0

  static fields: Fields<UsedSpaceModel> = {
    amount: count,
  }
}

/** The user's cloud storage. */
export class MyAssetsModel extends Model {
  /** Kilobytes. */
  maxSpace?: number
  usedSpace?: UsedSpaceModel[]

  static fields: Fields<MyAssetsModel> = {
    maxSpace: looseInt,
    usedSpace: records(() => UsedSpaceModel),
  }

  /**
   * Amounts of 5, none and "7" give 5 + 0 + 7 = 12; a missing list gives 0.
   */
  get usedSpaceTotal(): number {
    return (this.usedSpace ?? []).reduce((total, { amount }) => total + amount, 0)
  }
}
