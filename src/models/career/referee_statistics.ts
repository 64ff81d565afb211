import { parseStr } from '@/platform/loose'
import { custom, type Fields, list, Model, real, text } from '@/platform/model'

/** One named figure of a career, not only a referee's. */
export class RefereeStatistics extends Model {
  /** The staff roles that the figure covers. */
  staffTypes: number[] = []
  name?: string
  value?: number
  valueText = '-'

  static fields: Fields<RefereeStatistics> = {
    staffTypes: list(real).or(() => []),
    name: text,
    value: real,
    valueText: custom((_, json) => parseStr(json.value) ?? '-').readOnly(),
  }
}
