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
  register({ matchID, sportType }: Record<'matchID' | 'sportType', number>, callback: Callback): void {
    const others = this.callbacks.get(matchID)
    if (others) return void others.add(callback)
    this.sportTypes.set(matchID, sportType)
    this.textLiveLists.set(matchID, [])
    this.callbacks.set(matchID, new Set([callback]))
    this._sendSocketCommand('JoinGroup', sportType, [matchID])
  }

  /** The last view of a match leaves its group, unless the match's page is in it for the chat's sake. */
  remove(matchID: number, callback: Callback): void {
    const callbacks = this.callbacks.get(matchID)
    const sportType = this.sportTypes.get(matchID)
    if (sportType === undefined || !callbacks?.delete(callback) || callbacks.size > 0) return
    const pageGroups = MatchWebSocketCache.find({ matchID, sportType })?.pushActions
    if (!pageGroups?.has(KINDS.get(sportType) ?? ''))
      this._sendSocketCommand('QuitGroup', sportType, [matchID])
    this.sportTypes.delete(matchID)
    this.textLiveLists.delete(matchID)
    this.callbacks.delete(matchID)
  }

  getValue(matchID: number): MatchDetailsTextLiveItem[] {
    return this.textLiveLists.get(matchID) ?? []
  }

  update(matchID: number, line: MatchTextLivePushData | undefined): void {
    const lines = this.textLiveLists.get(matchID)
    if (!lines) return
    lines.length = 0
    if (line) lines.push(line.toMatchDetailsTextLiveItem())
    for (const callback of this.callbacks.get(matchID) ?? []) callback(this)
    this.notifyListeners()
  }

  rejoinSocket(): void {
    for (const sportType of KINDS.keys()) {
      const matchIDs = [...this.sportTypes.keys()].filter((id) => this.sportTypes.get(id) === sportType)
      if (matchIDs.length > 0) this._sendSocketCommand('JoinGroup', sportType, matchIDs)
    }
    this.rejoined.notifyListeners()
  }

  private _sendSocketCommand(command: string, sportType: number, matchIDs: number[]): void {
    const action = KINDS.get(sportType)
    if (!action || !NativeSocketTool.isRegistered) return
    const frame = MatWebSocketOperCommand.of({
      command,
      action,
      timestamp: Date.now(),
      iDs: matchIDs.map(String),
    })
    NativeSocketTool.sendSocketMsg(JSON.stringify(frame))
  }
}
