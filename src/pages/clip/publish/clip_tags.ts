/*
 * Builds the tags that can be ticked for a clip and turns the chosen ones into one string. Both
 * list builders put a custom tag last, and callers rely on that position or on `isCustom` to find
 * it.
 */
import { SportType } from '@/common/sport_type'
import type { TeamPatData } from '@/models/team/team_squad_data_model'

/** Something to tick. The last of a list is the text that the user types instead. */
export interface TagModel {
  /** Of a player. */
  id?: number
  name?: string
  isCheck: boolean
  isCustom: boolean
}

const EVENTS: Partial<Record<number, string>> = {
  [SportType.football]: '进球 助攻 射门 过人 扑救 拦截 抢断 任意球 点球 红牌 黄牌 越位',
  [SportType.basketball]: '两分 三分 罚球 篮板 助攻 抢断 扣篮 犯规 失误 盖帽 快攻',
}
const COMMON_EVENTS = '球星 花絮 颁奖 绝杀'

const _tag = (name: string, id?: number): TagModel => ({ id, name, isCheck: false, isCustom: false })

export const customTag = (): TagModel => ({ isCheck: false, isCustom: true })

export function eventTags(sportType = -1): TagModel[] {
  // A sport without an entry gives `undefined`, which becomes an empty list, so only the common
  // events remain.
  const names = [EVENTS[sportType], COMMON_EVENTS].flatMap((words) => words?.split(' ') ?? [])
  return [...names.map((name) => _tag(name)), customTag()]
}

export function playerTags(lineup: TeamPatData | undefined, custom: TagModel): TagModel[] {
  const players = lineup ? [...lineup.pating, ...lineup.noPating] : []
  // Returning an empty array drops a nameless player. Shirt '9' and name '阿杰' become '9阿杰'.
  const tags = players.flatMap(({ playerID, playerName, shirtNo }) =>
    playerName ? _tag((shirtNo ?? '') + playerName, playerID) : [],
  )
  return [...tags, custom]
}

/** What is ticked or typed, with commas between. */
export function tagString(tags: TagModel[]): string {
  // Typed text counts without a tick, but blank names never do.
  const chosen = tags.filter(({ isCheck, isCustom, name }) => (isCheck || isCustom) && name?.trim())
  return chosen.map(({ name }) => name).join(',')
}
