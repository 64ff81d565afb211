/*
 * Plays a live match from an earlier moment, on a landscape page. The base class sets up the
 * player and the turn of the screen; this state works out how far back one may go, and gets a
 * source's address converted and signed before each start. The same signing is given to the player
 * as `authUrl`.
 */
import type { LiSourceModel } from '@/models/live/li_source_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { serverNow } from '@/platform/clock'
import { RequestTool } from '@/request/request_tool'
import { StringTool } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { UIState } from '../ui_state'
import { LandscapePageState } from './landscape_page_state'

export interface DelayPlayerProps {
  args: MatDetailModel
}

/** How many seconds back a match that began at `date` can be watched. */
export function getShiftTime(date: string | undefined): number {
  const start = TimeTool.tryParse(date)
  const seconds = start ? Math.trunc((serverNow() - start.getTime()) / 1000) : 0
  // A match that began 30 seconds ago gives 120, one of two hours 7,200, and one of three days
  // 86,400. A missing, unreadable or future date gives 10,800.
  return seconds > 0 ? Math.min(Math.max(seconds, 120), 86_400) : 10_800
}

export class DelayPlayerViewState extends LandscapePageState<DelayPlayerProps> {
  readonly sources = this.props.args.sources ?? []
  readonly player = this.createPlayer(
    UIState.of({
      showLiveSeekBar: true,
      isShiftPlay: true,
      shiftMax: getShiftTime(this.props.args.date),
      enableFullScreen: false,
      showTvButton: false,
      matchDetail: this.props.args,
    }),
    { authUrl: (url) => this._authShiftUrl(url) },
  )

  initState(): void {
    super.initState()
    // With several sources the page's dialog calls `play`; with none, nothing starts.
    if (this.sources.length === 1) void this.play(this.sources[0])
  }

  async play({ sourceUrl }: LiSourceModel): Promise<void> {
    this.player.refreshUI({ isLoading: true })
    const url = await this.latest(this._authShiftUrl(StringTool.liveToDelayUrl(sourceUrl, 1)))
    this.player.uiState.url = url ?? ''
    await this.player.startWithAd()
  }

  protected leave(): void {
    this.close()
  }

  /** Without a signature the address is tried as it is, and the player tells what comes of it. */
  private async _authShiftUrl(url: string | undefined): Promise<string | undefined> {
    const { matchID, sportType } = this.props.args
    const reply = await new RequestTool().matchDetails
      .matchLiveAuth(url, { isLive: true, matchID, sportType })
      .catch(console.warn)
    // A failed request is only logged: `console.warn` returns undefined, so `reply` is undefined
    // and the unsigned address is returned.
    return reply?.status === 1 && typeof reply.data === 'string' ? reply.data : url
  }
}
