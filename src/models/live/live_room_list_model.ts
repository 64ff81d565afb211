/*
 * Reads JSON into two record lists; each falls back to a new empty array, so a caller can loop
 * without a check.
 */
import { type Fields, Model, records } from '@/platform/model'
import { MatDetailsLiveModel } from '../match/mat_details_live_model'
import { AnchorModel } from './anchor_model'

export class LiveRoomListModel extends Model {
  authorRanks: AnchorModel[] = []
  list: MatDetailsLiveModel[] = []

  static fields: Fields<LiveRoomListModel> = {
    authorRanks: records(() => AnchorModel).or(() => []),
    list: records(() => MatDetailsLiveModel).or(() => []),
  }
}
