import { bool, type Fields, looseInt, Model } from '@/platform/model'

/** The viewer's relation to a match. */
export class MatUserInfoModel extends Model {
  isFavorite?: boolean
  isCompetitionFavorite?: boolean
  hasGiftGiving?: boolean
  hasCustomShareImage?: boolean
  isManager?: boolean
  /** The side the viewer supports: 1 home, 2 away. */
  userIsSupport?: number

  static fields: Fields<MatUserInfoModel> = {
    isFavorite: bool.or(false),
    isCompetitionFavorite: bool.or(false),
    hasGiftGiving: bool.or(false),
    hasCustomShareImage: bool.or(false),
    isManager: bool.or(false),
    userIsSupport: looseInt.readOnly(),
  }
}
