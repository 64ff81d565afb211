import type { Call } from '../core/call.ts'

/** What a route's parameters name, as rows of a label and a text. Anyone may read them, as on a shared link. */
export function webFacts(call: Call): [label: string, text: string][] {
  const { world } = call
  const id = (...keys: string[]) => keys.map((key) => call.int(key)).find((value) => value !== undefined)
  const matchId = id('matchid')
  const match = matchId === undefined ? undefined : world.matches.byId(matchId)
  const competition = match?.competition ?? world.competitions.byId(id('competitionid', 'compid'))
  const rows = {
    比赛: match?.teams.map(({ name }) => name).join(' 对 '),
    赛事: competition?.name,
    场地: competition?.field.name,
    球队: world.teams.byId(id('teamid'))?.name,
    球员: world.players.byId(id('playerid'))?.name,
    机构: world.organisations.byId(id('organizationid'))?.name,
    直播间: call.text('roomid'),
    视频: call.text('videotitle'),
    用户: world.users.byId(call.text('userid') ?? '')?.nickName,
  }
  return Object.entries(rows).filter((row): row is [string, string] => Boolean(row[1]))
}
