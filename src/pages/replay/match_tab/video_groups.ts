/*
 * Sorts a match's highlights into the groups that the tabs show, and makes the labels for players
 * and unnamed full replays. `filtrateVideoList` returns one entry per team ID, in the order given,
 * so a team's position there is its index in the result.
 */
import {
  type CollectVideoModel,
  PlayerCollectModel,
  TagsCollectModel,
} from '@/models/match/mat_detail_collect_model'

/** One team's highlights, twice over. The largest groups come first. */
export interface SideGroups {
  tags: TagsCollectModel[]
  players: PlayerCollectModel[]
}

function _groups<K>(videos: CollectVideoModel[], keyOf: (video: CollectVideoModel) => K) {
  const groups = new Map<K, CollectVideoModel[]>()
  // A Map keeps its keys in order of first appearance and the sort below is stable, so groups of
  // equal size stay in the order in which their first videos came.
  for (const video of videos) groups.set(keyOf(video), [...(groups.get(keyOf(video)) ?? []), video])
  return [...groups].sort(([, a], [, b]) => b.length - a.length)
}

/** The home team's groups and the away team's. A highlight of neither team is under the tags of both. */
export function filtrateVideoList(
  videos: CollectVideoModel[],
  teamIDs: (number | undefined)[],
): SideGroups[] {
  // Yields the team's position, or -1 for no team or a foreign one. With teams 10 and 20, a video
  // of team 20 gives 1 and one of team 30 gives -1, which puts it under both sides' tags but under
  // no player.
  const sideOf = ({ teamID }: CollectVideoModel) => (teamID === undefined ? -1 : teamIDs.indexOf(teamID))
  return teamIDs.map((_, side) => {
    const tagged = videos.filter((video) => [side, -1].includes(sideOf(video)))
    const ofPlayers = videos.filter((video) => sideOf(video) === side && video.reletedPlayerID !== undefined)
    return {
      tags: _groups(tagged, (video) => video.subName || '精选').map(([tag, videos]) =>
        TagsCollectModel.of({ tag, videos }),
      ),
      players: _groups(ofPlayers, (video) => video.reletedPlayerID).map(([playerID, videos]) =>
        PlayerCollectModel.of({
          playerID,
          playerNo: videos[0].shirtNo,
          playerName: videos[0].reletedPlayerName,
          videos,
        }),
      ),
    }
  })
}

export function nameFullReplays(replays: CollectVideoModel[]): void {
  // Writes into the models passed in and leaves existing names alone. Numbers count the unnamed
  // ones: if the second of three has a name, the others become 1 and 2. A single unnamed replay
  // gets no number.
  const unnamed = replays.filter((replay) => !replay.subName)
  for (const [at, replay] of unnamed.entries())
    replay.subName = unnamed.length === 1 ? '全场\n回放' : `全场\n回放-${at + 1}`
}

export function playerLabel({ playerNo, playerName = '' }: PlayerCollectModel): string {
  // Spaces inside the number are dropped, so "1 0" gives "#10" before the name. Without a number
  // the name stands alone.
  return playerNo ? `#${playerNo.replaceAll(' ', '')} ${playerName}` : playerName
}
