import { bool, type Fields, int, Model, records, text } from '@/platform/model'

/** The name of an entry that stands for all of its stage. */
export const WHOLE_STAGE = '全部'

/** A group or a round of a stage. */
export class Dic extends Model {
  isCuCurrentGroup?: boolean
  name?: string
  /** 0 for an entry that has no value. */
  value?: number
  planID?: string
  isSelected?: boolean
  isRound?: boolean
  periodID?: number

  static fields: Fields<Dic> = {
    isCuCurrentGroup: bool,
    name: text,
    value: int,
    planID: text,
    isSelected: bool,
    isRound: bool,
    periodID: int,
  }

  getShowName(): string {
    const name = this.name ?? ''
    return this.value === 0 ? name : `${name}组`
  }
}

/** A stage of a competition. */
export class Period extends Model {
  isCuCurrentPeriod?: boolean
  /** A `CompModeType`. */
  mode?: number
  name?: string
  periodID?: number
  sort?: number
  isSelected?: boolean
  openRoundSearch?: boolean
  dicList?: Dic[]

  static fields: Fields<Period> = {
    isCuCurrentPeriod: bool,
    mode: int,
    name: text,
    periodID: int,
    sort: int,
    isSelected: bool,
    openRoundSearch: bool,
    dicList: records(() => Dic).omitEmpty(),
  }
}
