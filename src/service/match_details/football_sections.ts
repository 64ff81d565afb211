/*
 * Reads the event and statistics sections of a football match's dynamic tab.
 * getFootballDetailsDynamic picks the raw lists, and the two list functions turn them into models.
 * Events are filtered by raw type before parsing, then given shirt numbers and icons, then sorted.
 */
import { FtbDynamicEventModel, FtbEventType } from '@/models/match/ftb_dynamic_event_model'
import { FullStatCountModel } from '@/models/match/full_stat_count_model'
import type { Json } from '@/platform/model'
import { Res } from '@/utils/look/res'
import { recordsOf, rowsOf, sectionOf, VIDEO_SECTION } from './sections'

const STATISTICS = 2
const EVENTS = 4

/**
 * Doubles as the filter of the timeline: an event whose type has no entry here is dropped.
 */
const ICONS = new Map<unknown, string>([
  [FtbEventType.goal, Res.goals],
  [FtbEventType.penaltyGoal, Res.iconPenaltyKick],
  [FtbEventType.ownGoal, Res.iconOwnGoal],
  [FtbEventType.yellowCard, Res.iconYellowCard1],
  [FtbEventType.redCard, Res.iconRedCard1],
  [FtbEventType.secondYellowCard, Res.iconYellowRedCard],
  [FtbEventType.missedPenalty, Res.iconFashi],
  [FtbEventType.corner, Res.cornerKickCircle],
  [FtbEventType.substitution, Res.substitute],
  [FtbEventType.assist, Res.assist],
])

export function getFootballDetailsDynamic(modeData: unknown) {
  return {
    video: sectionOf(modeData, VIDEO_SECTION),
    sectionList: sectionOf(modeData, STATISTICS)?.sectionList,
    situation: sectionOf(modeData, EVENTS)?.situation,
  }
}

function _typeOf({ type }: Json): unknown {
  // An empty string must not reach Number, which would make it 0, the type of a goal. Text such as
  // 'x' becomes NaN and finds no icon.
  return typeof type === 'string' && type !== '' ? Number(type) : type
}

function _shirt(own: unknown, other: unknown): unknown {
  // The row's own number wins: '4' stays beside '5', while '' gives way to '10'.
  return !own && typeof other === 'string' && other !== '' ? other : own
}

function _readEvent(row: Json): FtbDynamicEventModel {
  const event = FtbDynamicEventModel.fromJson({
    ...row,
    playerNo: _shirt(row.playerNo, row.shirtNumber),
    subPlayerNo: _shirt(row.subPlayerNo, row.subPlayerShirtNumber),
  })
  event.icon = ICONS.get(event.type)
  return event
}

/** The events that the timeline has an icon for, in their order. */
export function listFootballDynamicEvent(rows: unknown): FtbDynamicEventModel[] {
  // Time only breaks ties of sort, so sort 1 at minute 80 precedes sort 2 at minute 12. A missing
  // value counts as 0.
  return rowsOf(rows)
    .filter((row) => ICONS.has(_typeOf(row)))
    .map(_readEvent)
    .sort((a, b) => (a.sort ?? 0) - (b.sort ?? 0) || (a.time ?? 0) - (b.time ?? 0))
}

export function listFootballFullCount(rows: unknown): FullStatCountModel[] {
  return recordsOf(FullStatCountModel, rows)
}
