/*
 * Gives the two texts of an applicant setting by partner kind: first the permission, then the
 * manual check. The settings form uses the result both as labels and to decide whether a kind is
 * shown.
 */
import { OrganiType } from '@/common/organization_enums'

const COOPERATION = '合作确认'
const CERTIFICATION = '认证确认'

/**
 * Partial types each lookup as possibly undefined, so callers have to deal with a kind that has no
 * entry.
 */
const LABELS: Partial<Record<number, [allow: string, audit: string]>> = {
  [OrganiType.Organization]: ['是否允许合作机构建立合作', COOPERATION],
  [OrganiType.School]: ['是否允许其他院校协会建立合作', COOPERATION],
  [OrganiType.Association]: ['是否允许其他官方协会建立合作', COOPERATION],
  [OrganiType.SchoolSociety]: ['是否允许校园提交认证', CERTIFICATION],
  [OrganiType.JuniorClub]: ['是否允许青训/俱乐部提交认证', CERTIFICATION],
  [OrganiType.Competition]: ['是否允许赛事提交认证', CERTIFICATION],
  [OrganiType.Team]: ['是否允许球队提交认证', CERTIFICATION],
  [OrganiType.Player]: ['是否允许球员提交认证', CERTIFICATION],
  [OrganiType.Stadium]: ['是否允许场馆建立合作', COOPERATION],
  [OrganiType.Referee]: ['是否允许裁判建立合作', CERTIFICATION],
  [OrganiType.Coach]: ['是否允许教练建立合作', CERTIFICATION],
  [OrganiType.ParentCompetition]: ['是否允许母赛事提交认证', CERTIFICATION],
}

/** Nothing for a kind that this version doesn't know. */
export const settingLabels = (kind: number | undefined) => LABELS[kind ?? 0]
