import { Struct } from '@/platform/model'
import type { MatInfoDataModel } from '../match/mat_info_data_model'

/** A challenge match moved on to a new round. */
export class LeitaiChangedEventModel extends Struct {
  /** The new round. */
  matchInfo?: MatInfoDataModel
  /** The chat room of the challenge. */
  dataID?: string
  matchID?: number
}
