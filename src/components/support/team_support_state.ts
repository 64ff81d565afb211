/*
 * Redraws a support bar on gift events, and after the user's own support fetches the counts anew.
 * They are written into the match passed in as a prop, so whoever else holds that record sees them
 * too.
 */
import { GiftMsgEventModel } from '@/models/chat/gift_events'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { supportTeam } from './support_actions'

/** The page counts gifts into the match's record; this draws a bar again when it has. */
export class TeamSupportState extends ViewState<{ match: MatDetailModel }> {
  initState(): void {
    this.own(G.eventBus.on(GiftMsgEventModel, () => this.setState()))
  }

  supportAndRecount(isHome: boolean): void {
    supportTeam(this.props.match, isHome, { sendGiftSuccess: () => void this._recount() })
  }

  private async _recount(): Promise<void> {
    // Taken before the wait, so the counts go to the match they were asked for.
    const { match } = this.props
    const { matchID, sportType } = match
    const { matchDetails } = new RequestTool()
    const request = matchDetails.matchInfo({ matchID, sportType }, { inBackground: true })
    // A failed request becomes undefined and leaves the old counts standing.
    const fresh = await this.latest(request.catch(() => undefined))
    if (!fresh) return
    const { homeSupportCount, awaySupportCount } = fresh
    this.setState(() => Object.assign(match, { homeSupportCount, awaySupportCount }))
  }
}
