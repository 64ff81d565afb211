import { bool, type Checks, type Fields, int, local, looseText, Model, record, text } from '@/platform/model'
import { TimeTool } from '@/utils/text/time_tool'

abstract class TextLiveLine extends Model {
  title?: string
  msg?: string
  /** Home and away, joined by "-". */
  score?: string
  sort?: number
  eventType?: number
  /** The detailed status at that moment. */
  matchStatus?: number
  /** 1 home, 2 away. */
  homeOrAway?: number
  /** 1 to 3 are broadcasts, which basketball also shows in the chat. */
  showType?: number
  quarter?: string
  otQuarter?: number

  static fields: Fields<TextLiveLine> = {
    title: text,
    msg: text,
    score: text,
    sort: int,
    eventType: int,
    matchStatus: int,
    homeOrAway: int,
    showType: int,
    quarter: text,
    otQuarter: int,
  }
}

/** A line of a match's running commentary. */
export class MatchDetailsTextLiveItem extends TextLiveLine {
  /** The clock, as in 12'34''. */
  time?: string
  /** The line's place on the score-trend chart. */
  trendTime = 0
  trendScore = 0

  static fields: Fields<MatchDetailsTextLiveItem> = {
    ...TextLiveLine.fields,
    time: text,
    trendTime: local,
    trendScore: local,
  }

  static checks: Checks = { sportType: int, anchorIcon: text }
}

export class MatDetailsTextLiveModel extends Model {
  data?: MatchDetailsTextLiveItem

  static fields: Fields<MatDetailsTextLiveModel> = {
    data: record(() => MatchDetailsTextLiveItem).required(),
  }

  static checks: Checks = { model: int, action: text }
}

/** A line of commentary as it is pushed. */
export class MatchTextLivePushData extends TextLiveLine {
  id?: string
  /** The clock, in seconds. */
  matchTime?: string
  anchorIcon?: string
  playerID?: number

  static fields: Fields<MatchTextLivePushData> = {
    ...TextLiveLine.fields,
    id: text,
    matchTime: looseText,
    anchorIcon: text,
    playerID: int,
  }

  static checks: Checks = { matchID: int, isImportanceEvent: bool }

  /** Nothing when the clock is not a number: the line is still worth reading. */
  getTime(): string | undefined {
    const seconds = Number(this.matchTime ?? 0)
    if (!Number.isFinite(seconds)) return undefined
    return `${TimeTool.second2MMSS(seconds).replace(':', "'")}''`
  }

  toMatchDetailsTextLiveItem(): MatchDetailsTextLiveItem {
    const { id, matchTime, anchorIcon, playerID, ...line } = this as MatchTextLivePushData
    return MatchDetailsTextLiveItem.of({ ...line, time: this.getTime() })
  }
}
