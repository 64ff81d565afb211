/*
 * Words the two lines under an organisation's name. The caller passes the list's kind, which
 * decides the line, while the organisation supplies the values; kinds without a line give an empty
 * string.
 */
import { OrganiType } from '@/common/organization_enums'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'

type Place = Pick<OrganiDetailModel, 'cityID' | 'cityName'>

/** Nothing when the place is unknown. */
export const regionOf = ({ cityID, cityName }: Place) => cityName || (cityID === 0 ? '全国' : cityName)

/** The first line under the name in a list of that kind. */
export function getFirstTitleByType(kind: number | undefined, organisation: OrganiDetailModel): string {
  switch (kind) {
    case OrganiType.School:
    case OrganiType.Association:
      return `注册球队：${organisation.teamCount ?? 0}`
    case OrganiType.Organization:
    case OrganiType.SchoolSociety:
    case OrganiType.JuniorClub:
      // City id 0 without a name reads '所在地区：全国'; another id without a name leaves nothing after
      // the colon.
      return `所在地区：${regionOf(organisation) ?? ''}`
  }
  return ''
}

/**
 * The grouping differs from the first line's: `SchoolSociety` has its region there and its players
 * here.
 */
export function getSecondTitleByType(kind: number | undefined, organisation: OrganiDetailModel): string {
  switch (kind) {
    case OrganiType.Organization:
      return `联系电话：${organisation.contactNumber ?? ''}`
    case OrganiType.School:
    case OrganiType.Association:
    case OrganiType.SchoolSociety:
      return `注册球员：${organisation.playerCount ?? 0}`
    case OrganiType.JuniorClub:
      return '注册足协：-'
  }
  return ''
}
