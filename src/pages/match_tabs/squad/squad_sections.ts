import { TeamSquadDataModel } from '@/models/team/team_squad_data_model'
import { rowsOf } from '@/service/match_details/sections'

const ROSTER = 10
export const ABSENCES = 14
const NEVER_SHOWN = 15

const _empty = (sectionType: number, sectionName: string) =>
  TeamSquadDataModel.of({ sectionType, sectionName })

/** The server's sections. The absences always have a card, and so has the roster when it lists none at all. */
export function squadSections(modeData: unknown): TeamSquadDataModel[] {
  const sections = rowsOf(modeData)
    .filter(({ sectionType }) => sectionType !== NEVER_SHOWN)
    .map((section) => TeamSquadDataModel.fromJson(section))
  if (Array.isArray(modeData) && modeData.length === 0) sections.push(_empty(ROSTER, '名单'))
  if (!sections.some(({ sectionType }) => sectionType === ABSENCES))
    sections.push(_empty(ABSENCES, '伤停信息'))
  return sections
}
