/*
 * Carries the details of a new organisation: its name, sport, contact person, area and kind.
 */
import { cutInt, type Fields, looseText, Model } from '@/platform/model'

/** The application to register a new organisation. */
export class OrganiEnterModel extends Model {
  name?: string
  sportType?: number
  contacts?: string
  contactNumber?: string
  areaID?: number
  areaName?: string
  organizationType?: number

  /**
   * `areaID` travels under the JSON key `areaId`; the other properties use their own names as
   * keys.
   */
  static fields: Fields<OrganiEnterModel> = {
    name: looseText,
    sportType: cutInt,
    contacts: looseText,
    contactNumber: looseText,
    areaID: cutInt.key('areaId'),
    areaName: looseText,
    organizationType: cutInt,
  }
}
