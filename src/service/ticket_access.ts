import { OwnThingEBModel } from '@/common/events'
import type { MatchBase } from '@/models/match/match_base'
import { serverNow } from '@/platform/clock'
import { stopwatch } from '@/platform/moment'
import { ChangeNotifier, Provider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { TimeTool } from '@/utils/text/time_tool'

type Match = Pick<MatchBase, 'matchID' | 'sportType' | 'date'>

/** `open` is also what costs nothing; `over` is a stream that was sold until it ended. */
export type Access = 'open' | 'sold' | 'over'

interface Entry {
  access?: Access
  age: () => number
}

/** So long nobody asks again whether something has been bought, perhaps on another phone. */
const FRESH_MS = 60_000
/** The same while there is no answer. */
const PATIENCE_MS = 10_000

const _keyOf = ({ matchID, sportType }: Match, isLive: boolean) => `${matchID} ${sportType} ${isLive}`

/** Nothing when the server doesn't tell. The stream of a match that hasn't begun is still to come. */
async function _isStreamOver({ matchID, sportType, date }: Match, roomID?: string) {
  const { find, matchDetails } = new RequestTool()
  if (roomID) {
    const room = await find.liveRoomDetails(roomID)
    return room && !room.hasStream
  }
  const streams = await matchDetails.getMatchLiveSources({ matchID, sportType })
  return streams && streams.length === 0 && !TimeTool.isSince(date, serverNow())
}

/**
 * What the viewer may watch: a match's stream, or its highlights and replays. Every screen reads it here and listens,
 * so all follow a purchase, wherever it was made, and another user.
 */
export class TicketAccess extends ChangeNotifier {
  private readonly _known = new Map<string, Entry>()

  constructor() {
    super()
    Provider.of(UserModelNoti).identity.addListener(() => {
      this._known.clear()
      this.notifyListeners()
    })
    // A package opens more than the match that it was bought at.
    G.eventBus.on(OwnThingEBModel, ({ kind }) => kind === 'wallet' && this._askAgain())
    NetStateTool.state.addListener(() => NetStateTool.isOffline || this._askAgain())
  }

  /** Nothing until the server has told, which reading it makes it do as soon as there is a network. */
  get(match: Match, isLive: boolean): Access | undefined {
    const entry = this._known.get(_keyOf(match, isLive))
    const freshFor = entry?.access ? FRESH_MS : PATIENCE_MS
    const isKnown = entry && (entry.access === 'open' || entry.age() < freshFor)
    if (!isKnown && !NetStateTool.isOffline) void this.ask(match, isLive)
    return entry?.access
  }

  /** Asks the server. Without an answer, what was known holds; else a stream is free and what has a price is sold. */
  async ask(match: Match, isLive: boolean): Promise<Access> {
    const known = this._known.get(_keyOf(match, isLive))?.access
    let hasPrice = false
    const find = async () => {
      hasPrice = await this._hasPrice(match, isLive)
      return hasPrice && !(await this._isBought(match, isLive)) ? 'sold' : 'open'
    }
    // One lost answer asks nobody to pay who has paid.
    const access = this._learn(match, isLive, find().catch(find))
    return access.catch(() => known ?? (hasPrice ? 'sold' : 'open'))
  }

  /**
   * To be asked before a charge, with whether there still is something to watch, in the live room if it is bought there.
   * It fails without an answer.
   */
  askToBuy(match: Match, isLive: boolean, roomID?: string): Promise<Access> {
    const find = async () => {
      const [isBought, hasPrice, isOver] = await Promise.all([
        this._isBought(match, isLive),
        this._hasPrice(match, isLive).catch(() => undefined),
        (isLive ? _isStreamOver(match, roomID) : Promise.resolve(false)).catch(() => undefined),
      ])
      if (isBought || hasPrice === false) return 'open'
      if (!hasPrice || isOver === undefined) throw new Error('nobody knows what there is to buy')
      return isOver ? 'over' : 'sold'
    }
    return this._learn(match, isLive, find())
  }

  /** Whoever asks for a match's videos has seen that they are sold. */
  private async _hasPrice({ matchID, sportType }: Match, isLive: boolean) {
    return !isLive || new RequestTool().matchDetails.verifyMatchLiveNeedPay({ matchID, sportType })
  }

  private _isBought({ matchID, sportType }: Match, isLive: boolean): Promise<boolean> {
    return new RequestTool().matchDetails.verifyPurchase({ matchID, sportType }, isLive)
  }

  /** Only the latest question about a thing counts, and none that another user has asked. */
  private async _learn(match: Match, isLive: boolean, asking: Promise<Access>): Promise<Access> {
    const key = _keyOf(match, isLive)
    const entry: Entry = { access: this._known.get(key)?.access, age: stopwatch() }
    this._known.set(key, entry)
    const access = await asking
    if (this._known.get(key) === entry && entry.access !== access) {
      entry.access = access
      this.notifyListeners()
    }
    return access
  }

  private _askAgain(): void {
    for (const entry of this._known.values()) entry.age = () => Infinity
    this.notifyListeners()
  }
}
