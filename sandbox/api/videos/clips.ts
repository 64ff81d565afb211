// Clips that users cut from a match's replays.
import { type Call, Done, type Handlers, Refusal } from '../../core/call.ts'
import { musicUrl, TUNES, type TuneName } from '../../media/samples.ts'
import { publishHighlight } from '../../world/videos.ts'
import { refuseOnRequest, requireUploadedVideo } from '../contents/publishing.ts'
import { matchJson } from '../matches/match_json.ts'

/**
 * The type demands a title for every tune, so adding a tune without one fails the type check.
 */
const TITLES: Record<TuneName, string> = { warm_up: '热身', counter: '快速反击', victory: '胜利时刻' }
/** Of every tune: shorter than a football clip. */
const TUNE_SECONDS = 8

/** The match, and which of its sides the team is. */
function sideOf(call: Call, teamKey: string, matchKey: string) {
  const match = call.world.matches.require(call.int(matchKey), call.int('sportType'))
  // The index serves for both match.teams and the game's squads, which list the two sides in the
  // same order. A team that isn't in the match gives -1 and is refused.
  const side = match.teams.findIndex(({ id }) => id === call.int(teamKey))
  if (side < 0) throw new Refusal('球队未参加该比赛')
  return { match, side }
}

export const handlers: Handlers = {
  BackgroundMusic: ({ origin }) =>
    (Object.keys(TUNES) as TuneName[]).map((tune) => ({
      title: TITLES[tune],
      url: musicUrl(origin, tune),
      time: TUNE_SECONDS,
    })),

  TeamMatchLineup(call) {
    const { match, side } = sideOf(call, 'TeamID', 'MatchID')
    // The squad's order decides who starts: with 5 a side, places 0 to 4 get 1 and the rest get 0.
    const players = match.game.squads[side].map(({ id, name, shirtNo }, place) => ({
      playerID: id,
      playerName: name,
      shirtNo,
      isStart: Number(place < match.game.rules.playersPerSide),
    }))
    // The 0 or 1 in isStart also serves as the test, so each player lands in exactly one of the
    // two lists.
    const starters = players.filter(({ isStart }) => isStart)
    return { pating: starters, noPating: players.filter(({ isStart }) => !isStart) }
  },

  PublishMatchVideo(call) {
    const author = call.requireUser()
    // This check and the sign-in run before any field of the clip is read.
    refuseOnRequest(call)
    const { match, side } = sideOf(call, 'teamId', 'matchId')
    const item = { content: call.text('url'), thumbnail: call.text('cover'), videoTime: call.text('time') }
    const squad = match.game.squads[side]
    const players = call.list('playerIds').map((id) => {
      // Only the squad of the named team is searched, so a player of the opposing side is refused
      // as well. One unknown id stops the whole clip.
      const player = squad.find((one) => one.id === id)
      if (!player) throw new Refusal('球员未参加该比赛')
      return player
    })
    // The title, the tag and the upload are read while the argument is being built, so a refusal
    // from any of them comes before anything is published.
    publishHighlight(call.world, {
      match,
      title: call.requireText('title'),
      tag: call.requireText('tag'),
      team: match.teams[side],
      players,
      upload: requireUploadedVideo(call, item),
      author,
    })
    return new Done('发布成功')
  },
}

export const showcase: Handlers = {
  /** Finished matches with replays, to cut clips from. */
  clipMatches(call) {
    // One match for each sport, in the same form that the match handlers send.
    const { penalties, overtime } = call.world.showcase
    return { football: matchJson(call, penalties), basketball: matchJson(call, overtime) }
  },
}
