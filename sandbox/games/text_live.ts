import { pad } from '../world/dates.ts'
import type { Game } from './game.ts'

/** A game's text-live lines after its first `skip` events, oldest first, for replies and pushes alike. */
export function textLiveLines(game: Game, skip = 0) {
  return game.lines(skip).map(({ event, msg, eventType, showType = 0 }) => ({
    id: String(event.sort),
    sort: event.sort,
    title: '直播君：',
    msg,
    eventType,
    showType,
    sportType: game.rules.sportType,
    homeOrAway: event.side === undefined ? 0 : event.side + 1,
    playerID: event.player?.id,
    score: event.score.join('-'),
    matchStatus: event.status,
    quarter: String(event.period),
    otQuarter: Math.max(0, event.period - (game.rules.periods ?? 4)),
    matchTime: event.clock,
    time: `${pad(Math.floor(event.clock / 60))}'${pad(event.clock % 60)}''`,
  }))
}
