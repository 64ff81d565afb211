import type { Call, Handlers } from '../../core/call.ts'
import { liveUrl, videoCoverUrl } from '../../media/samples.ts'
import { timeText } from '../../world/dates.ts'
import type { Match } from '../../world/matches.ts'
import { userJson } from '../account/user_json.ts'

/** A stream's name is its match's id and the camera's letter. */
const CAMERAS = [
  { letter: 'a', sourceName: '主机位', tag: '超清', templete: 'hd' },
  { letter: 'b', sourceName: '场边机位', tag: '高清', templete: 'sd' },
]

/** Every match is streamed from its start to its final whistle. */
function liveSources(call: Call, { id, game, kickOff }: Match) {
  if (game.elapsed <= 0 || game.finished) return []
  const { named } = call.world.users
  const authors = named.toSorted((a, b) => Number(!a.canLive) - Number(!b.canLive))
  return CAMERAS.map(({ letter, ...camera }, n) => {
    const author = authors[n]
    return {
      ...camera,
      sourceId: `${id}${letter}`,
      sourceUrl: liveUrl(call.origin, `${id}${letter}`),
      coverPhoto: videoCoverUrl(call.origin, 'live'),
      isWeb: 1,
      isOnLine: true,
      allowTimeShift: true,
      timeShifting: true,
      openTime: timeText(kickOff),
      authorUserID: author.id,
      authorName: author.nickName,
      authorPhoto: userJson(call, author).photo,
    }
  })
}

export const handlers: Handlers = {
  MatchLiveSources: (call) =>
    liveSources(call, call.world.matches.require(call.int('MatchID'), call.int('sportType'))),
}
