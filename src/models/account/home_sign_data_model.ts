/*
 * Reads the sign-in answer through one table of loose readers, with the score as a real number and
 * the days as an integer.
 */
import { type Fields, looseInt, looseReal, looseText, Model } from '@/platform/model'

/** What the day's sign-in has brought. */
export class HomeSignDataModel extends Model {
  score?: number
  scoreUnit?: string
  continueDays?: number

  static fields: Fields<HomeSignDataModel> = {
    score: looseReal,
    scoreUnit: looseText,
    continueDays: looseInt,
  }
}
