/*
 * Reads a match's state and its two scores for the posters, asking of the match only the two score
 * methods.
 */
import { MatchStatusType, MatStateType } from '@/common/match_status'

interface Row {
  getCheckedHomeScoreAll(rules?: number, sportType?: number): string
  getCheckedAwayScoreAll(rules?: number, sportType?: number): string
}

interface Rules {
  sportType?: number
  competitionRules?: number
}

export const stateOf = (sportType: number | undefined, status: number | undefined) =>
  MatchStatusType.getMatchStatus(sportType, String(status ?? ''))

/** A match that was stopped has no result to show. */
export const hasResult = (state: MatStateType) => state === MatStateType.playing || state === MatStateType.end

/**
 * The rules go in before the sport. Both are optional numbers, so the type checker wouldn't notice
 * if they were swapped.
 */
export function scoresOf(match: Row, { sportType, competitionRules }: Rules): [home: string, away: string] {
  return [
    match.getCheckedHomeScoreAll(competitionRules, sportType),
    match.getCheckedAwayScoreAll(competitionRules, sportType),
  ]
}
