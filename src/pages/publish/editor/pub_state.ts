/*
 * Keeps the state of the publishing editor and takes a publication from input to reply. The fields
 * and the article report their changes through listeners, which lead to `setState`. `publish`
 * gathers everything into a draft, stops at the first problem found, then uploads the pictures and
 * only after that sends. Picking pictures and publishing both go through `run`, so neither starts
 * while the other is under way. Several steps look at `mounted` after waiting, because the user
 * can leave the editor meanwhile.
 */
import { UserLocationModel } from '@/models/account/user_location_model'
import type { AllCircleListBeanModel } from '@/models/content/all_circle_list_bean_model'
import { HuatiDataModel } from '@/models/content/circle_models'
import type { PubParamModel } from '@/models/content/publish_models'
import { AllCirclePageView } from '@/pages/circle/all_circle_page_view'
import { HuatiListPageView } from '@/pages/circle/huati_list_page_view'
import { ImgFilterPageView } from '@/pages/release/img_filter_page_view'
import { Provider } from '@/platform/notifier'
import { loadingOverlay } from '@/platform/overlay'
import { ChooseMediaModelNoti } from '@/provider/choose_media_model_noti'
import { finishPublishing, publishOnce } from '@/service/finish_publishing'
import { PubModel, PubShareInstance } from '@/service/pub_share_instance'
import { tellFailedUpload, uploadPictures } from '@/service/upload_pictures'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { PubView } from '../pub_view'
import { ArticleBlocks } from './article_blocks'
import { PubFieldController } from './pub_field_controller'
import { type Draft, findProblem, send } from './pub_request'
import { PubType } from './pub_type'

export interface PubProps {
  args?: PubParamModel
}

/**
 * Further taps on publish are ignored for this long after an accepted one, however that one ended.
 */
const GUARD_MS = 3000
const PRESET_TOPIC_MS = 500

export class PubViewState extends BasicUmengState<PubProps> {
  /**
   * Must be declared above `field`, whose first value is chosen through `isArticle`; the same
   * holds for `title` and `content`, as initialisers run from top to bottom.
   */
  readonly pubType = this.props.args?.pubType
  readonly title = new PubFieldController(28)
  readonly content = new PubFieldController(1000)
  readonly pictures = this.part(new PubShareInstance())
  /**
   * The article gets one picture at a time, or undefined when the pick yields none.
   */
  readonly article = new ArticleBlocks(async () => (await this.pickImages(1))?.[0])
  /** The field that is written in, or was last. */
  field = this.isArticle ? this.title : this.content
  related?: AllCircleListBeanModel
  /** How many pictures are being uploaded, and which of them is awaited. */
  progress?: { current: number; total: number }
  private readonly _topics: HuatiDataModel[] = []
  private _isGuarded = false
  /**
   * Turns true when a field first becomes active and stays so; it tells '' from '0' in
   * `countText`.
   */
  private _wasWritten = false

  get isArticle(): boolean {
    return this.pubType === PubType.article
  }

  /** Nothing is counted before the first field is touched, nor while none is. */
  get countText(): string {
    if (!this.field.isActive) return this._wasWritten ? '0' : ''
    // A text over its limit shows 0, not a negative count: with -3 remaining, max(0, -3) gives 0.
    return String(Math.max(0, this.field.remaining))
  }

  getName() {
    return 'PubView'
  }

  initState() {
    // The address page fires the picked place on this bus; it is stored here as a recent one.
    this.own(G.eventBus.on(UserLocationModel, (place) => PubView.saveLocationList(place)))
    for (const field of [this.title, this.content]) this.own(field.addListener(() => this._follow(field)))
    this.own(this.article.addListener(() => this.setState()))

    const { relatedType, relatedTypeID, relatedName, relatedIcon } = this.props.args ?? {}
    // Without a name there is nothing to tie the publication to, so the topic below is not filled
    // in either.
    if (!relatedName) return
    this.setState(() => {
      this.related = { kind: this.pubType ?? 0, relatedType, relatedTypeID, relatedName, relatedIcon }
    })
    if (this.pubType !== PubType.topic) return
    this.content.setMode('keyboard')
    // What is typed during the wait is kept, as the topic goes in front: '先写的' becomes '野球圈  先写的'.
    this.after(PRESET_TOPIC_MS, () =>
      this._addTopic(HuatiDataModel.of({ topicName: relatedName, topicPic: relatedIcon }), '  '),
    )
  }

  dispose() {
    Provider.of(ChooseMediaModelNoti).clear()
  }

  /** Puts away the keyboard and the emoji. */
  rest(): void {
    this.title.hideInput()
    this.content.hideInput()
  }

  toggleEmoji(isShown: boolean): void {
    // In an article whose title isn't active, the tap goes to the blocks and `isShown` plays no
    // part.
    if (this.isArticle && !this.title.isActive) this.article.insertText()
    else this.field.setMode(isShown ? 'panel' : 'keyboard')
    this.setState()
  }

  async pickRelated(): Promise<void> {
    const picked = await AllCirclePageView.launch()
    this.setState(() => {
      // Leaving the list without a choice keeps the earlier one.
      this.related = picked ?? this.related
    })
  }

  async pickTopic(): Promise<void> {
    const topic = await HuatiListPageView.launch()
    if (!topic) return
    this._addTopic(topic, ' ')
    this.content.setMode('keyboard')
  }

  /** Answers the paths of up to `count` pictures; those of an album have been through the filters. */
  pickImages(count: number): Promise<string[] | undefined> {
    // Nothing can be published before it has them.
    const pick = async () => {
      const images = await this.pictures.pickImages(count)
      // The editor may have gone while the photos were being read; no filter page may open then.
      if (images.length === 0 || !this.mounted) return undefined
      return this.pubType === PubType.album && !this.isCovered ? ImgFilterPageView.launch(images) : images
    }
    // While one pick is pending, a second call answers undefined and opens no other picker.
    return this.run(pick, { overlay: false })
  }

  async publish(): Promise<void> {
    // The two checks cover different spans: the guard a fixed time after a tap, `isRunning` the
    // whole of a pick or an upload, however long.
    if (this._isGuarded || this.isRunning()) return
    this._isGuarded = true
    this.after(GUARD_MS, () => {
      this._isGuarded = false
    })
    // Checked before any upload, so an incomplete draft costs no traffic. The guard is already set
    // by now and also delays the tap after a rejected draft.
    const draft = this._draft()
    const problem = findProblem(draft)
    if (problem) return G.toast(problem)
    await this.run(() => this._publish(draft), { overlay: false, failure: '发布失败，请重试' })
  }

  /** Until the next picture has arrived. */
  hideProgress(): void {
    this.setState(() => {
      this.progress = undefined
    })
  }

  private async _publish(draft: Draft): Promise<void> {
    const title = draft.title || draft.text
    // Does nothing until `post` replaces it, since a failed upload means that `post` never runs
    // while the `finally` below still calls this.
    let endLoading = () => {}
    const post = () => {
      // Shown for the sending only; during the upload `progress` tells how far it is. Being owned,
      // it also goes when the editor does.
      endLoading = this.own(loadingOverlay.show(this.route))
      return send(draft)
    }
    const images = draft.images.map(({ localPath }) => localPath)
    const rest = [images, draft.text, draft.blocks, draft.related?.relatedTypeID]
    const publishing = publishOnce(this, title, rest, {
      prepare: () => this._upload(draft),
      send: post,
    })
    // Takes the overlay down after a failure too, and before the editor is finished with.
    const reply = await publishing.finally(() => endLoading())
    // Without a reply the editor stays open with its contents, ready for another attempt.
    if (reply) finishPublishing(reply, this.route)
  }

  /** Answers whether it can be sent now. */
  private async _upload(draft: Draft): Promise<boolean> {
    // Both kinds count towards one total: 2 pictures and 3 image blocks are shown as 5.
    const pictures = [...draft.images, ...draft.blockImages]
    const onProgress = (current: number) =>
      this.setState(() => {
        this.progress = { current, total: pictures.length }
      })
    const isUploaded = await uploadPictures(pictures, onProgress)
    this.hideProgress()
    // Who leaves meanwhile doesn't want it published.
    if (this.mounted && !isUploaded) tellFailedUpload()
    return this.mounted && isUploaded
  }

  /**
   * Image blocks are wrapped in `PubModel` like the picked pictures, so that one upload can handle
   * both; text blocks drop out through the empty array.
   */
  private _draft(): Draft {
    const { blocks } = this.article
    return {
      pubType: this.pubType,
      title: this.title.text,
      text: this.content.text,
      topics: this._topics,
      related: this.related,
      images: this.pictures.imgList,
      blocks,
      blockImages: blocks.flatMap((block) =>
        block.blockType === 'img' ? new PubModel(block.blockImgPath) : [],
      ),
    }
  }

  private _addTopic(topic: HuatiDataModel, gap: string): void {
    this._topics.push(topic)
    this.content.setText(`${topic.topicName}${gap}${this.content.text}`)
    this.setState(() => this.content.count())
  }

  private _follow(field: PubFieldController): void {
    // The field left behind must put away its input before `field` moves on. One that merely loses
    // its activity remains `field`, so the emoji button still has a target.
    if (field.isActive && this.field !== field) {
      this.field.hideInput()
      this.field = field
    }
    this._wasWritten ||= field.isActive
    this.setState()
  }
}
