import { blankText, type Fields, int, local, Model, real, records, text } from '@/platform/model'
import { TimeTool } from '@/utils/text/time_tool'

/** Where a recording crosses midnight, seen from the chosen day. */
export enum DayEdge {
  within,
  beganBefore,
  runsOn,
}

/** A recording of a court's camera. Times are seconds since the epoch. */
export class CourtMonitoringVideoListModel extends Model {
  end?: number
  eventID?: number
  recordID?: string
  recordPlanID?: string
  recordStatus?: number
  recordTaskID?: string
  sceneID?: number
  begin?: number
  warnID?: number
  startTimeFormatter?: string
  endTimeFormatter?: string
  // Where its bar lies on the timeline of the chosen day, and that day's ends in milliseconds.
  startProportion?: number
  videoProportion?: number
  dayStartTime?: number
  dayEndTime?: number

  dayEdgeKind = DayEdge.within
  /** Milliseconds from `begin` to the midnight that it crosses. */
  dayEdgeOffsetMs = 0
  shownBegin = 0
  shownEnd = 0

  static fields: Fields<CourtMonitoringVideoListModel> = {
    end: int,
    eventID: int.key('eventId'),
    recordID: text.key('recordId'),
    recordPlanID: text.key('recordPlanId'),
    recordStatus: int,
    recordTaskID: text.key('recordTaskId'),
    sceneID: int.key('sceneId'),
    begin: int,
    warnID: int.key('warnId'),
    startTimeFormatter: text,
    endTimeFormatter: text,
    startProportion: real,
    videoProportion: real,
    dayStartTime: int,
    dayEndTime: int,
    dayEdgeKind: local,
    dayEdgeOffsetMs: local,
    shownBegin: local,
    shownEnd: local,
  }

  /** Works out its place on the day "yyyy-MM-dd". */
  placeInDay(day: string): void {
    const { begin = 0, end = 0 } = this
    const { from, to } = dayBounds(day)
    const dateOf = (seconds: number) => TimeTool.formatYYYYMMDD(new Date(seconds * 1000))
    Object.assign(this, { dayStartTime: from, dayEndTime: to, shownBegin: begin, shownEnd: end })
    this.dayEdgeKind = DayEdge.within
    this.dayEdgeOffsetMs = 0
    if (dateOf(begin) !== dateOf(end)) {
      const beganBefore = dateOf(end) === day
      this.dayEdgeKind = beganBefore ? DayEdge.beganBefore : DayEdge.runsOn
      this.dayEdgeOffsetMs = (beganBefore ? from : to) - begin * 1000
      if (beganBefore) this.shownBegin = Math.trunc(from / 1000)
      else this.shownEnd = Math.trunc(to / 1000)
    }
    this.startProportion = (this.shownBegin * 1000 - from) / (to - from)
    this.videoProportion = ((this.shownEnd - this.shownBegin) * 1000) / (to - from)
  }

  covers(ms: number): boolean {
    return (this.begin ?? 0) * 1000 <= ms && ms <= (this.end ?? 0) * 1000
  }
}

/** The first and the last second of the day "yyyy-MM-dd", in milliseconds. */
export function dayBounds(day: string): { from: number; to: number } {
  return { from: TimeTool.dateToEpoch(`${day} 00:00:00`), to: TimeTool.dateToEpoch(`${day} 23:59:59`) }
}

/** A court's camera; on the camera's page also what the user does with one of its days. */
export class CourtMonitorListModel extends Model {
  deviceID?: string
  channelID?: string
  cameraPic?: string
  deviceName?: string
  /** 0 is online. */
  deviceStatus?: number
  updateTime?: string
  /** "yyyy-MM-dd" */
  date?: string
  currentPlayPosition = ''
  /** The bounds of a clip, "yyyy-MM-dd HH:mm:ss". */
  cutStartTime = ''
  cutEndTime = ''
  videoTotalTime = '--时--分--秒'
  payTicket = '-球票'
  /** The latest first. */
  videoList: CourtMonitoringVideoListModel[] = []

  dayList: CourtMonitorListModel[] = []
  currentVideo?: CourtMonitoringVideoListModel
  previewVideo?: CourtMonitoringVideoListModel
  tapTime?: Date
  /** Where in `currentVideo` it will go on, in milliseconds. */
  tapSeekMs?: number
  /** The clip's bounds, from the begin of the recording that each lies in. */
  cutStartOffsetMs?: number
  cutEndOffsetMs?: number
  isPreviewing = false
  hidePlayTag = true
  ticket?: number

  static fields: Fields<CourtMonitorListModel> = {
    deviceID: text.key('deviceId'),
    channelID: text.key('channelId'),
    cameraPic: text,
    deviceName: text,
    deviceStatus: int,
    updateTime: text,
    date: text,
    videoList: records(() => CourtMonitoringVideoListModel).or(() => []),
    currentPlayPosition: blankText.readOnly(),
    cutStartTime: blankText.readOnly(),
    cutEndTime: blankText.readOnly(),
    videoTotalTime: blankText.readOnly(),
    payTicket: blankText.readOnly(),
    dayList: local,
    currentVideo: local,
    previewVideo: local,
    tapTime: local,
    tapSeekMs: local,
    cutStartOffsetMs: local,
    cutEndOffsetMs: local,
    isPreviewing: local,
    hidePlayTag: local,
    ticket: local,
  }
}
