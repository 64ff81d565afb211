/*
 * Numbers and names the duties in a team. The values are distinct powers of two from 1 to 128; the
 * names cover single duties, not a sum such as 6.
 */
import { enumNames } from './enum_names'

export enum TeamDutyType {
  translator = 1,
  teamLeader = 2,
  deputyTeamLeader = 4,
  chiefCoach = 8,
  deputyCoach = 16,
  coach = 32,
  teamAffairisManager = 64,
  teamDoctor = 128,
}

export const ExtensionTeamDutyType = enumNames<TeamDutyType>({
  [TeamDutyType.translator]: '翻译',
  [TeamDutyType.teamLeader]: '队长',
  [TeamDutyType.deputyTeamLeader]: '副队长',
  [TeamDutyType.chiefCoach]: '主教练',
  [TeamDutyType.deputyCoach]: '助理教练',
  [TeamDutyType.coach]: '教练员',
  [TeamDutyType.teamAffairisManager]: '队务',
  [TeamDutyType.teamDoctor]: '队医',
})
