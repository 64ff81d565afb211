import { Struct } from '@/platform/model'

/** A labelled figure of a statistics list; "-" stands for a missing one. */
export class MapDataModel extends Struct {
  label = ''
  value?: number | string
}

/** An axis of a radar chart. */
export class RadarMapDataModel extends Struct {
  value?: number
  label = ''
}
