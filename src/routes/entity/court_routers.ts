import type { CourtMonitorListModel } from '@/models/court/court_monitor_models'
import type { StadiumDataModel, StadiumDetailsDataModel } from '@/models/court/stadium_data_model'
import { Struct } from '@/platform/model'

export class CourtMonitorDetailRouter extends Struct {
  stadiumDetails?: StadiumDetailsDataModel
  camera!: CourtMonitorListModel
  /** Opened from an order or a link, which know only the camera's ids. */
  isFromOutside = false
}

/** What the court editor is closed with after a save. */
export class EditStadiumResult extends Struct {
  success = true
  /** A new court has no id yet. */
  stadium!: StadiumDataModel
}
