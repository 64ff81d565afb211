import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { SportType } from '@/common/sport_type'
import { WebSocketAction } from '@/common/web_socket_action'
import type { MatchDetailsTextLiveItem, MatchTextLivePushData } from '@/models/match/text_live_models'
import { MatWebSocketOperCommand } from '@/models/socket/socket_messages'
import { ChangeNotifier } from '@/platform/notifier'
import { NativeSocketTool } from '@/service/native_socket_tool'

const KINDS = new Map<number, string>([
  [SportType.football, WebSocketAction.FBMatchTextLive],
  [SportType.basketball, WebSocketAction.BBMatchTextLive],
])

type Callback = (registry: MatTxtLiModel) => void

/** The matches whose text live is being shown, by match id. */
export class MatTxtLiModel extends ChangeNotifier {
  readonly sportTypes = new Map<number, number>()
  /** The latest pushed line only; the views keep their own history. */
  readonly textLiveLists = new Map<number, MatchDetailsTextLiveItem[]>()
  readonly callbacks = new Map<number, Set<Callback>>()
  /** Tells that the groups have been joined on a new connection. What was said before reached nobody. */
  readonly rejoined = new ChangeNotifier()

  /** The callback runs for every line, while a view that listens is drawn once for several. */
  register(
    { matchID: matchId, sportType }: Record<'matchID' | 'sportType', number>,
    callback: Callback,
  ): void {
    const others = this.callbacks.get(matchId)
    if (others) return void others.add(callback)
    this.sportTypes.set(matchId, sportType)
    this.textLiveLists.set(matchId, [])
    this.callbacks.set(matchId, new Set([callback]))
    this._sendSocketCommand('JoinGroup', sportType, [matchId])
  }

  /** The last view of a match leaves its group, unless the match's page is in it for the chat's sake. */
  remove(matchId: number, callback: Callback): void {
    const callbacks = this.callbacks.get(matchId)
    const sportType = this.sportTypes.get(matchId)
    if (sportType === undefined || !callbacks?.delete(callback) || callbacks.size > 0) return
    const pageGroups = MatchWebSocketCache.find({ matchID: matchId, sportType })?.pushActions
    if (!pageGroups?.has(KINDS.get(sportType) ?? ''))
      this._sendSocketCommand('QuitGroup', sportType, [matchId])
    this.sportTypes.delete(matchId)
    this.textLiveLists.delete(matchId)
    this.callbacks.delete(matchId)
  }

  getValue(matchId: number): MatchDetailsTextLiveItem[] {
    return this.textLiveLists.get(matchId) ?? []
  }

  update(matchId: number, line: MatchTextLivePushData | undefined): void {
    const lines = this.textLiveLists.get(matchId)
    if (!lines) return
    lines.length = 0
    if (line) lines.push(line.toMatchDetailsTextLiveItem())
    for (const callback of this.callbacks.get(matchId) ?? []) callback(this)
    this.notifyListeners()
  }

  rejoinSocket(): void {
    for (const sportType of KINDS.keys()) {
      const matchIds = [...this.sportTypes.keys()].filter((id) => this.sportTypes.get(id) === sportType)
      if (matchIds.length > 0) this._sendSocketCommand('JoinGroup', sportType, matchIds)
    }
    this.rejoined.notifyListeners()
  }

  private _sendSocketCommand(command: string, sportType: number, matchIds: number[]): void {
    const action = KINDS.get(sportType)
    if (!action || !NativeSocketTool.isRegistered) return
    const frame = MatWebSocketOperCommand.of({
      command,
      action,
      timestamp: Date.now(),
      iDs: matchIds.map(String),
    })
    NativeSocketTool.sendSocketMsg(JSON.stringify(frame))
  }
}
