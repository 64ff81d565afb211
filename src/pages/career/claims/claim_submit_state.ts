/*
 * Sends a claim or an appeal together with its picture proofs. `submit` turns down an empty list,
 * then `run` wraps the real work: upload, hide the progress, build the request, send it and close
 * the page on success. The request reads `uploadUrl` from the picture models, so the upload has to
 * be finished before it is built.
 */
import type { Progress } from '@/components/forms/upload_progress'
import { UserRequestClaimModel } from '@/models/career/user_request_claim_model'
import { loadingOverlay } from '@/platform/overlay'
import { RequestTool } from '@/request/request_tool'
import type { ClaimPageRouter } from '@/routes/entity/team_routers'
import { type PubModel, PubShareInstance } from '@/service/pub_share_instance'
import { tellFailedUpload, uploadPictures } from '@/service/upload_pictures'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

export class ClaimSubmitState extends BasicUmengState<{ args: ClaimPageRouter }> {
  readonly pictures = this.part(new PubShareInstance())
  progress?: Progress

  getName(): string {
    return 'ClaimSubmitView'
  }

  /** What the page and the request call it. */
  get texts() {
    // Kind 0 is a claim, and every other kind gets the wording of an appeal. `reason` goes into
    // the request, not onto the page.
    return this.props.args.kind === 0
      ? { title: '认领证明', notice: '认领后数据会合并到你的账号。', reason: '认领' }
      : { title: '申诉证明', notice: '申诉后数据会合并到你的账号。', reason: '申述' }
  }

  /**
   * Clears just the display. An upload under way goes on, and its next call of `showProgress`
   * brings the display back.
   */
  hideProgress(): void {
    this.setState(() => {
      this.progress = undefined
    })
  }

  /** The claim can't be sent until it has them. */
  pickPictures(count: number): Promise<string[] | undefined> {
    return this.run(() => this.pictures.pickImages(count), { overlay: false })
  }

  async submit(): Promise<void> {
    if (this.pictures.imgList.length === 0) return G.toast('请提交至少一张凭据')
    await this.run(() => this._submit(), { overlay: false, failure: '提交失败，请重试' })
  }

  private async _submit(): Promise<void> {
    const pictures = this.pictures.imgList
    const isUploaded = await this._upload(pictures)
    // Stands before both exits below, so the progress goes away after a failure as well.
    this.hideProgress()
    // Who leaves meanwhile doesn't want to claim it.
    if (!this.mounted) return
    // `_upload` also answers false when the page has been left, but that case has returned above,
    // so this message is for real failures.
    if (!isUploaded) return tellFailedUpload()
    const { kind, item } = this.props.args
    const claim = UserRequestClaimModel.of({
      competitionID: item?.competitionID,
      sportType: item?.sportType,
      reqType: kind,
      playerID: item?.playerID,
      playerName: item?.playerName,
      reason: this.texts.reason,
      reqProof: pictures.map(({ uploadUrl = '' }) => uploadUrl),
    })
    // Ended in `finally`, so the overlay also goes away when the request throws; the error then
    // passes on to `run`.
    const endLoading = this.own(loadingOverlay.show(this.route))
    const reply = await new RequestTool().user.userReqClaim(claim).finally(endLoading)
    // After a refusal the page stays open with its pictures, and the user can submit again.
    if (!reply.okOrToast('提交失败，请重试')) return
    G.toast('提交成功')
    this.close()
  }

  /** One after the other: the first that fails, or leaving the page, spares the rest. */
  private async _upload(pictures: PubModel[]): Promise<boolean> {
    for (const [at, picture] of pictures.entries()) {
      const showProgress = () =>
        this.setState(() => {
          // `at` counts from zero: the second of three pictures shows as 2 of 3.
          this.progress = { current: at + 1, total: pictures.length }
        })
      // One picture per call, so that the progress counts pictures and the page is checked before
      // each of them.
      if (!this.mounted || !(await uploadPictures([picture], showProgress))) return false
    }
    return true
  }
}
