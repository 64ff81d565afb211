import { numbered, type Participant } from '../games/game.ts'
import type { ClipName, Shelf } from '../media/samples.ts'
import type { UploadedVideo } from './contents.ts'
import type { Match } from './matches.ts'
import type { Team } from './teams.ts'
import type { User } from './users.ts'
import { perWorld, type World } from './world.ts'

export const VideoType = { highlight: 0, replay: 1 } as const

export interface Video {
  /** The match's id, a "v" and a number. Its address carries it. */
  id: string
  match: Match
  type: number
  title: string
  /** What a highlight is listed under, or the name of a replay. */
  tag?: string
  clip: ClipName
  shelf: Shelf
  team?: Team
  player?: Participant
  /** Of one that a user has cut. It takes the place of the clip. */
  upload?: UploadedVideo
  author?: User
  /** All whom it shows, where there are several. */
  players?: Participant[]
}

const published = perWorld((): Video[] => [])

/** The logged events that are cut into highlights. */
const TAGS: Record<string, string> = {
  goal: '进球',
  penalty: '进球',
  saved: '射门',
  yellow: '黄牌',
  red: '红牌',
  three: '三分',
  block: '盖帽',
}
const CLIPS: ClipName[] = ['wide', 'small2', 'small3', 'small5', 'small6', 'small12']
const FIRST_HIGHLIGHT = 10
const FIRST_PUBLISHED = 10_000
/** Of the match with seven replays. The server refuses the last but one, and the last is in the archive. */
const REPLAY_NAMES = [undefined, undefined, '上半场', '下半场', '点球大战', '赛后采访', '往届对决']
const BAD_SHELVES: Record<number, Shelf> = { 5: 'refused', 6: 'archived' }

function replaysOf(world: World, match: Match): Video[] {
  if (!match.game.finished) return []
  const names = match === world.showcase.penalties ? REPLAY_NAMES : [undefined]
  return names.map((tag, n) => ({
    id: `${match.id}v${n}`,
    match,
    type: VideoType.replay,
    title: `${match.teams[0].name} vs ${match.teams[1].name} ${tag ?? '全场回放'}`,
    tag,
    clip: 'replay',
    shelf: BAD_SHELVES[n] ?? 'replay',
  }))
}

function highlightsOf(match: Match): Video[] {
  const highlight = (n: number, title: string, rest?: Partial<Video>): Video => ({
    id: `${match.id}v${FIRST_HIGHLIGHT + n}`,
    match,
    type: VideoType.highlight,
    title,
    clip: CLIPS[n % CLIPS.length],
    shelf: 'replay',
    ...rest,
  })
  const cuts = match.game.log.flatMap(({ type, side, player, points, sort, score }) => {
    const tag = TAGS[type]
    if (!tag || side === undefined || !player || (type === 'three' && !points)) return []
    const team = match.teams[side]
    return highlight(sort, `${team.name} ${numbered(player)}${tag} ${score.join(':')}`, {
      tag,
      team,
      player,
    })
  })
  if (!match.game.finished) return cuts
  return [highlight(0, `${match.teams[0].name} vs ${match.teams[1].name} 全场集锦`), ...cuts]
}

/** Highlights appear as the match is played, replays at its end. */
export function videosOf(world: World, match: Match, type: number): Video[] {
  if (type === VideoType.replay) return replaysOf(world, match)
  return [...published(world).filter((video) => video.match === match), ...highlightsOf(match)]
}

export function videoById(world: World, id = ''): Video | undefined {
  const match = world.matches.byId(Number.parseInt(id, 10))
  const videos = match && Object.values(VideoType).flatMap((type) => videosOf(world, match, type))
  return videos?.find((video) => video.id === id)
}

type Cut = Required<Pick<Video, 'match' | 'title' | 'tag' | 'team' | 'players' | 'upload' | 'author'>>

export function publishHighlight(world: World, cut: Cut): void {
  const id = `${cut.match.id}v${FIRST_PUBLISHED + published(world).length}`
  const [player] = cut.players
  published(world).unshift({ ...cut, id, player, type: VideoType.highlight, clip: 'wide', shelf: 'video' })
}

/** The match that a video's address belongs to. */
export function matchOfVideo(world: World, address: string): Match | undefined {
  return world.matches.byId(Number(/-(\d+)v\d+\./.exec(address)?.[1]))
}
