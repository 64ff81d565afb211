// Opens again what was open when the app started anew.
import { UserDataModel } from '@/models/account/user_data_model'
import { CompDetailsModel, CompetitionData } from '@/models/competition/comp_details_model'
import { TeamCompItem } from '@/models/competition/comp_item'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { isJson, type Json, type ModelClass } from '@/platform/model'
import { type Route, rootNavigator } from '@/platform/navigator'
import { respellIDs } from '@/platform/saved_ids'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { generateRoute } from './routers_config'

/** What the pages of matches, teams and articles hold. A page with any other record isn't opened again. */
const RECORDS: Partial<Record<string, ModelClass>> = {
  comp: CompDetailsModel,
  competitionData: CompetitionData,
  competitions: TeamCompItem,
  matchInfo: MatInfoDataModel,
  user: UserDataModel,
}

type Kept = [name: string, args?: unknown]

function _read(value: unknown, type?: ModelClass): unknown {
  if (Array.isArray(value)) return value.map((one) => _read(one, type))
  if (!isJson(value)) return value
  if (!type) throw new TypeError('an unknown record')
  return type.fromJson(value)
}

function _readArgs(args: unknown): unknown {
  if (!isJson(args)) return _read(args ?? undefined)
  // The floating window has gone with the old run.
  const { floatModel: _, ...fields } = respellIDs<Json>(args)
  return Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [name, _read(value, RECORDS[name])]),
  )
}

function _open([name, args]: Kept): Route | undefined {
  try {
    return generateRoute(name, _readArgs(args))
  } catch (error) {
    console.warn(`Can't open ${name} again`, error)
    return undefined
  }
}

/** Answers the lowest page, the tab shell, and opens the topmost over it that can be opened again. */
export function reopenPages(text: string): Route | undefined {
  const [shell, ...others] = (JSON.parse(text) as Kept[]).map(_open)
  if (!shell) return undefined
  // Over another page, a form may be there to answer it, and would answer nobody.
  const top = others.findLast((route, at) => route && !(route.isForm && at > 0))
  setTimeout(() => {
    // What the launch screen and the home tab begin otherwise. It may lock the app.
    TeenagerModeTool.dealWithTimer()
    if (top) void rootNavigator.push(top)
    import('@/service/start_up_chores').then(({ runLaunchChores }) => runLaunchChores(), console.warn)
  })
  return shell
}
