import { phaseOf } from '@/components/display/hot_match_texts'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { TimeTool } from '@/utils/text/time_tool'

/** Live matches, then those to come, then the finished ones; of each kind the latest first. */
export function sortHotMatchData(items: readonly DisDataModel[]): DisDataModel[] {
  const startOf = ({ match }: DisDataModel) => TimeTool.dateToMillisecondsSinceEpoch(match?.date)
  return items.toSorted((a, b) => phaseOf(a) - phaseOf(b) || startOf(b) - startOf(a))
}
