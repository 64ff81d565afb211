/*
 * Turns a football match's raw events into what the timeline shows. `timelineOf` drops the markers
 * that came with the events and puts its own around the rest, and `minuteLabel` words the time of
 * an entry.
 */
import { FtbStatus, MatStateType } from '@/common/match_status'
import { FtbDynamicEventModel, FtbEventType } from '@/models/match/ftb_dynamic_event_model'
import type { MatchBase } from '@/models/match/match_base'
import { finalWhistle } from '@/provider/match_stat_notis'
import { finalScoreText } from '@/service/push/score_push'
import { Res } from '@/utils/look/res'

const HOME = 1
export const AWAY = 2
/**
 * Typed as `unknown[]` so that `includes` takes whatever an event's type holds.
 */
const GOALS: unknown[] = [FtbEventType.goal, FtbEventType.penaltyGoal, FtbEventType.ownGoal]

export const isMarker = ({ type }: FtbDynamicEventModel) =>
  type === FtbEventType.matchStart || type === FtbEventType.matchEnd

/**
 * Stands opposite the first event, or on the home side when there is none.
 */
function _kickOff(first: FtbDynamicEventModel | undefined): FtbDynamicEventModel {
  return FtbDynamicEventModel.of({
    type: FtbEventType.matchStart,
    time: 0,
    teamType: !first || first.teamType === AWAY ? HOME : AWAY,
    playerName: '比赛开始',
    score: '0-0',
    sort: -1,
    icon: Res.iconChronometer,
  })
}

/** The events between their two markers, oldest first. Each marker stands opposite its neighbour. */
export function timelineOf(
  events: readonly FtbDynamicEventModel[],
  match: MatchBase,
  onlyGoals: boolean,
): FtbDynamicEventModel[] {
  const hasEnded = match.matchStatus === MatStateType.end
  // A match that is neither playing nor over has no timeline until it has events.
  if (events.length === 0 && !hasEnded && match.matchStatus !== MatStateType.playing) return []
  // The goal types include no marker, so both filters drop the markers among the events.
  const kept = events.filter((event) => (onlyGoals ? GOALS.includes(event.type) : !isMarker(event)))
  const entries = [_kickOff(kept[0]), ...kept]
  // `entries` holds at least the kick-off, so the whistle has a neighbour even in a match without
  // events.
  return hasEnded ? [...entries, finalWhistle(entries.at(-1), finalScoreText(match))] : entries
}

export function minuteLabel(event: FtbDynamicEventModel): string {
  // Must come first: the kick-off has time 0 and would otherwise read '点′'.
  if (isMarker(event)) return ''
  if (event.status === FtbStatus.PenaltyKick) return '点′′'
  return `${event.time || '点'}′`
}
