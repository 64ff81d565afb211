import { enumNames } from './enum_names'

/** Kinds of organisations (1 to 5) and of the partners they cooperate with. */
export enum OrganiType {
  Organization = 1,
  School = 2,
  Association = 3,
  SchoolSociety = 4,
  JuniorClub = 5,
  Competition = 6,
  Team = 7,
  Player = 8,
  Stadium = 9,
  Referee = 10,
  Coach = 11,
  ParentCompetition = 12,
}

export const ExtensionOrganiType = enumNames<OrganiType>({
  [OrganiType.Organization]: '合作机构',
  [OrganiType.School]: '院校协会',
  [OrganiType.Association]: '官方协会',
  [OrganiType.SchoolSociety]: '校园社团',
  [OrganiType.JuniorClub]: '青训/俱乐部',
  [OrganiType.Competition]: '赛事',
  [OrganiType.Team]: '球队',
  [OrganiType.Player]: '球员',
  [OrganiType.Stadium]: '场馆',
  [OrganiType.Referee]: '裁判',
  [OrganiType.Coach]: '教练',
  [OrganiType.ParentCompetition]: '母赛事',
})

/** The tools on the home page of organisation management. */
export enum ManageToolTypeEnum {
  OrganizationInfo = 1,
  InfoManagement = 2,
  PermissionManagement = 3,
}
