/*
 * Keeps the rating of one streamer's row and sends a new one once the user has confirmed it. A
 * rating that succeeds is published through the shared `LiveAuthorChangeNotifier`. Mounted rows
 * listen to it and copy the figures into their own records if they are of the same source and
 * newer. The records in the props are changed in place, so whoever else holds them sees the new
 * figures too.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { type LiSourceModel, LiveAuthorRatesModel } from '@/models/live/li_source_model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { LiveAuthorChangeNotifier } from '@/provider/live_author_change_notifier'
import { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { sendOnce } from '@/service/send_once'
import { G } from '@/utils/g'

export interface HostListItemProps {
  sourceModel: LiSourceModel
  isPlaying: boolean
  matchID?: number
  sportType?: number
  /** The user's ratings in this match. A first rating of this streamer is added to it. */
  rateList: LiveAuthorRatesModel[]
  onTapAuthor: (source: LiSourceModel) => void
}

export class HostListItemState extends ViewState<HostListItemProps> {
  /** The stars while they are being confirmed and sent. */
  picked?: number
  private readonly _lastRated = Provider.of(LiveAuthorChangeNotifier)

  get rateModel(): LiveAuthorRatesModel | undefined {
    return this.props.rateList.find(({ sourceID }) => sourceID === this.props.sourceModel.sourceID)
  }

  get figures() {
    const { rateCount = 0, gradeAvg = 0 } = this.props.sourceModel
    return { grade: this.rateModel?.grade ?? 0, rateCount, gradeAvg }
  }

  /**
   * A rating may have been published before this row was there, so it looks at once and doesn't
   * wait for the next one.
   */
  override initState(): void {
    this.own(this._lastRated.addListener(() => this._learn()))
    this._learn()
  }

  /**
   * Two points make a star: a grade of 6 is asked about as 3 stars. `picked` is set before the
   * question and cleared after a refusal too, when the row falls back to its stored grade.
   */
  async rate(grade: number): Promise<void> {
    this.setState(() => (this.picked = grade))
    const question = `是否评分为${Math.trunc(grade / 2)}星，确认后提交评分`
    if (await G.showConfirmDialog(question, undefined, { costs: true })) {
      await this.run(() => this._rate(grade), { failure: '提交失败，请稍后再试' })
    }
    this.setState(() => (this.picked = undefined))
  }

  private async _rate(grade: number): Promise<void> {
    const { sourceModel, matchID, sportType } = this.props
    const { sourceID } = sourceModel
    const { matchDetails } = new RequestTool()
    const send = () => matchDetails.addLiveAuthorRate({ matchID, sportType, liveRoomID: sourceID, grade })
    // Read before sending. If the user's grade was the same already, finding it afterwards says
    // nothing about whether this rating arrived.
    const isRepeated = this.figures.grade === grade
    // Looks up whether the rating was stored. With 10 before and 2 sent, a 2 means done, while a
    // 10 throws because it is the earlier rating. No rating of this source gives undefined, and a
    // list that can't be read throws.
    const find = async () => {
      const rates = await matchDetails.getMyLiveAuthorRates({ matchID, sportType })
      const own = rates?.find((rate) => rate.sourceID === sourceID)
      if (!rates || (own && (isRepeated || own.grade !== grade))) throw new Error('it may be an earlier one')
      return own && Reply.done
    }
    const reply = await sendOnce({ deed: `rate ${matchID} ${sourceID}`, send, find })
    // An expired session has been announced already.
    if (!reply || reply.code === 400) return
    if (!reply.ok) return G.toast(`提交失败，${reply.msg ?? '请稍后再试'}`)

    // Taken before the update, which can change these figures through the row's own listener.
    // Three ratings averaging 8 and a new 4 give (8 * 3 + 4) / 4 = 7, with a count of 4.
    const { rateCount, gradeAvg } = this.figures
    const average = (gradeAvg * rateCount + grade) / (rateCount + 1)
    this._lastRated.update(sourceID, grade, rateCount + 1, average)
    // The user may have left the row meanwhile, and its record is still shown.
    this._learn()
    G.toast('提交成功，感谢您的评价！')
  }

  /** Each place has a record of its own. Ratings only get more, so the higher count is the later one. */
  private _learn(): void {
    const { sourceModel, rateList } = this.props
    const { userID, sourceID, grade, rateCount = 0, gradeAvg } = this._lastRated
    const isOurs = sourceID === sourceModel.sourceID && CacheUserTool.isViewer(userID)
    // An equal count is skipped as well, so a second call for the same rating does nothing. Before
    // anything has been rated the count is 0 and nothing is copied.
    if (!isOurs || rateCount <= (sourceModel.rateCount ?? 0)) return
    Object.assign(sourceModel, { rateCount, gradeAvg })
    if (this.rateModel) this.rateModel.grade = grade
    else rateList.push(LiveAuthorRatesModel.of({ sourceID, grade }))
    this.setState()
  }
}
