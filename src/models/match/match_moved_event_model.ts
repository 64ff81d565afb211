import { Struct } from '@/platform/model'
import type { MatInfoDataModel } from './mat_info_data_model'

/** A match was given another date. */
export class MatchMovedEventModel extends Struct {
  match!: MatInfoDataModel
}
