/*
 * Builds the small texts, gradients and picture paths of the home cards from loosely filled server
 * data. Each function is independent and puts a default in place of missing values, so a card can
 * draw an incomplete model.
 */
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { TeamModel } from '@/models/team/team_model'
import { HexColor } from '@/utils/look/hex_color'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'

export function competitionState(status: number | undefined): { label: string; icon: string } {
  // Statuses 3 and 4 have icons of their own; 1, 2 and the rest differ only in the label, and an
  // undefined status reads as not started.
  if (status === 3) return { label: '进行中', icon: Res.png('comp_status_living') }
  if (status === 4) return { label: '已结束', icon: Res.png('comp_status_end') }
  const label = status === 1 ? '编辑中' : status === 2 ? '报名中' : '未开始'
  return { label, icon: Res.png('comp_status_no_start') }
}

export function periodText({ beginDate, endDate }: DisDataModel): string {
  return [beginDate, endDate].map((date) => TimeTool.formatDate(date, 'yyyy-MM-dd')).join(' 至 ')
}

export function placeText(areaName = ''): string {
  // Keeps at most two parts: '浙江,杭州,西湖区' becomes '浙江  杭州'.
  return areaName.split(',').slice(0, 2).join('  ')
}

export function recordText({ win = 0, flat = 0, lose = 0 }: TeamModel): string {
  return `胜${win} 平${flat} 负${lose}`
}

export function stripGradient(colors: string[] = []): string {
  // The first and the last colour are used, so a single colour fills both ends and colours in
  // between are ignored.
  return `linear-gradient(${HexColor(colors[0], '#5CB5FF')}, ${HexColor(colors.at(-1), '#0772F1')} 80%)`
}

/** The server chooses by name among the app's own pictures; a path is no name. */
export function starBackground(bgPhoto = ''): string {
  return Res.png(/^\w+$/.test(bgPhoto) ? bgPhoto : 'home_star_bg')
}

/** Of a place on a podium, from 1. */
export function medalOf(rank: number | undefined): string | undefined {
  // The leading undefined lines the ranks up with the indexes: 1 to 3 give a medal, while 0, 4 or
  // a missing rank gives none.
  return [undefined, Res.dataRankOne, Res.dataRankTwo, Res.dataRankThree][rank ?? 0]
}
