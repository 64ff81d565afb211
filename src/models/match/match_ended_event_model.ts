import { Struct } from '@/platform/model'
import type { MatInfoDataModel } from './mat_info_data_model'

/** A match that the app follows is over. */
export class MatchEndedEventModel extends Struct {
  match!: MatInfoDataModel
}
