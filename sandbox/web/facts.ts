import { videoItemJson } from '../api/videos/videos.ts'
import type { Call } from '../core/call.ts'
import { videoById } from '../world/videos.ts'

/** What a route's parameters name, as rows of a label and a text. Anyone may read them, as on a shared link. */
export function webFacts(call: Call): [label: string, text: string][] {
  const { world } = call
  const id = (...keys: string[]) => keys.map((key) => call.int(key)).find((value) => value !== undefined)
  const video = videoById(world, call.text('contentid'))
  const match = video?.match ?? world.matches.byId(id('matchid'))
  const competition = match?.competition ?? world.competitions.byId(id('competitionid', 'compid'))
  const rows = {
    比赛: match?.teams.map(({ name }) => name).join(' 对 '),
    赛事: competition?.name,
    场地: competition?.field.name,
    球队: world.teams.byId(id('teamid'))?.name,
    球员: world.players.byId(id('playerid'))?.name,
    机构: world.organisations.byId(id('organizationid'))?.name,
    直播间: call.text('roomid'),
    视频: video?.title ?? call.text('videotitle'),
    用户: world.users.byId(call.text('userid') ?? '')?.nickName,
  }
  return Object.entries(rows).filter((row): row is [string, string] => Boolean(row[1]))
}

/** What the app must be told to play a shared video, whose link has only the id. */
export function videoParameters(call: Call): Record<string, string | number | undefined> {
  const video = videoById(call.world, call.text('contentid'))
  if (!video) return {}
  const { title, iconUrl, mediaList } = videoItemJson(call, video)
  return {
    matchID: video.match.id,
    sportType: video.match.sportType,
    videoType: video.type,
    videoId: video.id,
    videoTitle: title,
    videoImg: iconUrl,
    videoUrl: mediaList[0].videoUrl,
    videoTime: mediaList[0].videoTime,
  }
}
