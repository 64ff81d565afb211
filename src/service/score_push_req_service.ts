import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { MatStateType } from '@/common/match_status'
import { PageIndexType } from '@/common/page_index_type'
import { isSetScored, SportType } from '@/common/sport_type'
import { WebSocketAction } from '@/common/web_socket_action'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import type { MatchBase } from '@/models/match/match_base'
import { MatWebSocketOperCommand } from '@/models/socket/socket_messages'
import { serverNow } from '@/platform/clock'
import { Provider } from '@/platform/notifier'
import { Sharers } from '@/platform/sharers'
import { MatTxtLiModel } from '@/provider/mat_txt_li_model'
import { ScorePushModelNoti } from '@/provider/score_push_model_noti'
import { RequestTool } from '@/request/request_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { NativeSocketTool } from './native_socket_tool'
import { getFullCount, hitRate, initBasketballTeamStats } from './push/basketball_full_count'
import { dispatchBatch } from './push/dispatch'

const IDS_PER_COMMAND = 30
const MATCHES_PER_REQUEST = 300

/**
 * The groups that name a room, by kind. A screen that closes must not take one from the screen below, and the
 * match cache can't tell them after a reconnect.
 */
const _rooms = new Map<string, Sharers>()

/** How many screens hold each match that no list has joined for good. At 0 its entry rests, in no group. */
const _holds = new WeakMap<MatchWebSocketCache, number>()

const _entryOf = (match: MatchBase) => MatchWebSocketCache.find(match)

function _slices<T>(items: T[], size: number): T[][] {
  return Array.from({ length: Math.ceil(items.length / size) }, (_, n) =>
    items.slice(n * size, (n + 1) * size),
  )
}

function _send(command: string, ids: Iterable<string>, kinds: string[]): void {
  if (!NativeSocketTool.isRegistered) return
  const slices = _slices([...new Set(ids)], IDS_PER_COMMAND)
  for (const action of kinds) {
    for (const iDs of slices) {
      NativeSocketTool.sendSocketMsg(JSON.stringify(MatWebSocketOperCommand.of({ command, action, iDs })))
    }
  }
}

function _scoreKindOf({ sportType }: MatchBase): string | undefined {
  if (sportType === SportType.football) return WebSocketAction.FBScore
  if (sportType === SportType.basketball) return WebSocketAction.BtBScore
  return isSetScored(sportType) ? WebSocketAction.TMatchScore : undefined
}

function _idsOf(matches: MatchBase[]): string[] {
  return matches.flatMap((match) => match.matchID?.toString() ?? [])
}

/** Without those that are over, which become more every day, unless they are drawn. */
function _entriesToKeep(): MatchWebSocketCache[] {
  return [...MatchWebSocketCache.matchMap.values()].filter(
    (entry) => entry.matchInfo.matchStatus !== MatStateType.end || entry.hasListeners,
  )
}

/** Or it should be. */
function _isUnderWay({ matchStatus, date }: MatchBase): boolean {
  if (matchStatus !== MatStateType.noStart) return matchStatus === MatStateType.playing
  const start = TimeTool.tryParse(date)?.getTime()
  return start !== undefined && start <= serverNow()
}

/** Its pushes come already. The home feed may still be waiting for its turn to join. */
function _isFollowed(match: MatchBase): boolean {
  const { pushActions, pageLocation } = _entryOf(match) ?? {}
  return pushActions !== undefined && pageLocation !== PageIndexType.homePage
}

function _remember(match: MatInfoDataModel, pageLocation: PageIndexType): void {
  const kind = _scoreKindOf(match)
  if (!kind || match.matchID === undefined) return
  const entry = _entryOf(match)
  if (!entry) {
    const subscription = { pageLocation, pushActions: new Set([kind]), time: match.proceedTime }
    MatchWebSocketCache.put(new MatchWebSocketCache(match, subscription))
    return
  }
  if (pageLocation === PageIndexType.homePage) {
    const { isHaveCollectVideo, isHaveRecord, hasLive, isOnline } = entry.matchInfo
    Object.assign(match, { isHaveCollectVideo, isHaveRecord, hasLive, isOnline })
  }
  // A list that reloads underneath the match page must not cost the page its groups at the next reconnect.
  if (entry.pageLocation !== PageIndexType.matchDetail) entry.pageLocation = pageLocation
  entry.pushActions ??= new Set([kind])
  ScorePushModelNoti.getMatchPushCache(new MatchWebSocketCache(match))
}

/**
 * Joins and quits push groups, and takes the pushes. Instances hold nothing of their own. While the socket
 * is not registered no command is sent or queued: `joinSocket` makes up for them.
 */
export class ScorePushReqService {
  readonly updateScore = dispatchBatch
  readonly getFullCount = getFullCount
  readonly hitRate = hitRate
  readonly initBasketballTeamStats = initBasketballTeamStats

  joinGroup(ids: Iterable<string>, kinds: string[]): void {
    _send('JoinGroup', ids, kinds)
  }

  quitGroup(ids: Iterable<string>, kinds: string[]): void {
    const left = [...ids]
    for (const kind of kinds) {
      const rooms = _rooms.get(kind)
      const empty = rooms ? left.filter((id) => rooms.leave(id)) : left
      _send('QuitGroup', empty, [kind])
    }
  }

  joinMatchChangeInRoom(chatRoomID: string | undefined): void {
    this._joinRoom(WebSocketAction.MatchChange, chatRoomID)
  }

  joinMatchChange(match: MatchBase): void {
    this.joinMatchChangeInRoom(match.getChatRoomID())
  }

  joinLiveRoomLikeCount(liveRoomID: string | undefined): void {
    this._joinRoom(WebSocketAction.ChatRoomLike, liveRoomID)
  }

  /** Caches the matches and subscribes to their scores. */
  joinScorePush(matches: MatInfoDataModel[], page: PageIndexType): void {
    const joining = matches.filter((match) => !_isFollowed(match))
    for (const match of matches) {
      _remember(match, page)
      const entry = _entryOf(match)
      if (entry) _holds.delete(entry)
    }
    this._joinScores(matches)
    void this.askForMissed(joining)
  }

  /** The same for a screen's life. Answers the function that quits the groups which nobody else has joined. */
  holdScorePush(matches: MatInfoDataModel[]): () => void {
    const joining = matches.filter((match) => !_isFollowed(match))
    const held = matches.flatMap((match) => {
      const known = _entryOf(match)
      const holds = known ? _holds.get(known) : 0
      _remember(match, PageIndexType.listPages)
      const entry = _entryOf(match)
      if (!entry || holds === undefined) return []
      _holds.set(entry, holds + 1)
      return entry
    })
    this._joinScores(matches)
    void this.askForMissed(joining)
    return () => {
      for (const entry of held) {
        const holds = _holds.get(entry)
        if (holds === undefined) continue
        _holds.set(entry, holds - 1)
        if (holds <= 1 && entry.pageLocation !== PageIndexType.matchDetail) this.quitScorePush(entry)
      }
    }
  }

  /** For a match that no screen needs any more. What is known of it stays: a list below may have an older score. */
  quitScorePush(entry: MatchWebSocketCache): void {
    _holds.set(entry, 0)
    this.quitGroup(_idsOf([entry.matchInfo]), [...(entry.pushActions ?? [])])
    Object.assign(entry, { pageLocation: undefined, pushActions: undefined, paused: undefined })
  }

  /** A goal that fell between a list's reply and its join was pushed to nobody, and the next may be far. */
  async askForMissed(joined: MatInfoDataModel[]): Promise<void> {
    // A registration asks for all matches itself.
    if (!NativeSocketTool.isRegistered) return
    await NativeSocketTool.allSent()
    await this._update(joined.filter(_isUnderWay))
  }

  /** The server forgets a session's groups with its socket, so this runs after every registration. */
  joinSocket(): Promise<void> {
    return this.againJoinScorePush()
  }

  /** The home feed subscribes to its football and basketball matches again itself. */
  async againJoinScorePush(): Promise<void> {
    const entries = _entriesToKeep()
    const listed = entries.filter(
      ({ pageLocation, matchInfo }) =>
        pageLocation === PageIndexType.listPages ||
        (pageLocation !== undefined && isSetScored(matchInfo.sportType)),
    )
    this._joinScores(listed.map((entry) => entry.matchInfo))

    const open = entries.flatMap((entry) =>
      entry.pageLocation === PageIndexType.matchDetail ? entry.matchInfo : [],
    )
    for (const sportType of [SportType.football, SportType.basketball]) {
      const ids = _idsOf(open.filter((match) => match.sportType === sportType))
      this.joinGroup(ids, WebSocketAction.getMatchDetailAllAction(sportType))
    }
    Provider.of(MatTxtLiModel).rejoinSocket()
    for (const [kind, rooms] of _rooms) this.joinGroup(rooms.keys(), [kind])
    await NativeSocketTool.allSent()
    await this.updateMatchPushCache()
  }

  /** Refreshes the subscribed matches. */
  async updateMatchPushCache(): Promise<void> {
    await this._update(_entriesToKeep().flatMap((entry) => (entry.pushActions ? entry.matchInfo : [])))
  }

  /** In place of pushes, for matches under way. Answers whether one has moved on without a push. */
  async askWithoutPushes(): Promise<boolean> {
    const matches = [...MatchWebSocketCache.matchMap.values()].flatMap(({ pushActions, matchInfo }) =>
      pushActions && _isUnderWay(matchInfo) ? matchInfo : [],
    )
    const read = () =>
      matches.map(({ matchStatus, homeScoreAll, awayScoreAll }) => [matchStatus, homeScoreAll, awayScoreAll])
    const before = read().join()
    await this._update(matches)
    return read().join() !== before
  }

  /** Like every reply, this one reaches the cache as it is read. One that fails changes nothing. */
  async updateMatchList(matches: MatchBase[]): Promise<void> {
    try {
      await new RequestTool().match.matchListByIds(matches)
    } catch (error) {
      console.warn('Could not refresh the cached matches', error)
    }
  }

  private async _update(matches: MatchBase[]): Promise<void> {
    const known = matches.filter(({ matchID }) => matchID !== undefined)
    await Promise.all(_slices(known, MATCHES_PER_REQUEST).map((slice) => this.updateMatchList(slice)))
  }

  private _joinScores(matches: MatchBase[]): void {
    for (const kind of [WebSocketAction.FBScore, WebSocketAction.BtBScore, WebSocketAction.TMatchScore]) {
      this.joinGroup(_idsOf(matches.filter((match) => _scoreKindOf(match) === kind)), [kind])
    }
  }

  private _joinRoom(kind: string, id: string | undefined): void {
    if (id === undefined) return
    const rooms = _rooms.get(kind) ?? new Sharers()
    _rooms.set(kind, rooms)
    rooms.join(id)
    this.joinGroup([id], [kind])
  }
}
