import { Struct } from '@/platform/model'
import type { MatInfoDataModel } from './mat_info_data_model'

/** A match has got its result, or another one. */
export class MatchResultEventModel extends Struct {
  match!: MatInfoDataModel
}
