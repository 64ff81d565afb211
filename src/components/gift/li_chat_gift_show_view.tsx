import { memo } from 'react'
import { LiChatGiftView } from '@/pages/live_room/li_chat_gift_view'
import { bannerOverlay } from '@/platform/overlay'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './gift.module.css'
import { GiftContentWidget } from './gift_content_widget'
import type { LiChatGiftModel } from './li_chat_gift_model'

/** The 2.9 s of the style sheet's animation, and one more. */
const LIFE_MS = 3900
const ABOVE_SHEET = 40

interface Shown {
  id: number
  model: LiChatGiftModel
}

/** The banners of gifts, over whatever page is in view. */
export class LiChatGiftShowView {
  /** Oldest first. */
  static dataSources: readonly Shown[] = []
  private static _lastId = 0
  private static _marginBottom = 0

  /** `marginBottom` is in design units; the banner that opens the overlay decides it. */
  static show(model: LiChatGiftModel, { marginBottom }: { marginBottom?: number } = {}): void {
    if (!model.gift) return
    if (this.dataSources.length === 0)
      this._marginBottom = marginBottom ?? LiChatGiftView.giftViewH + ABOVE_SHEET
    const shown = { id: ++this._lastId, model }
    this._draw([...this.dataSources, shown])
    setTimeout(() => this._draw(this.dataSources.filter((one) => one !== shown)), LIFE_MS)
  }

  private static _draw(banners: readonly Shown[]): void {
    this.dataSources = banners
    const margin = `calc(${StyleUtil.css(this._marginBottom)} + var(--safe-bottom))`
    bannerOverlay.value = banners.length ? (
      // In landscape the margin alone would fill the screen.
      <ul className={styles.banners} style={{ bottom: `min(${margin}, 62cqh)` }} aria-label="礼物横幅">
        {banners.map(({ id, model }) => (
          <Banner key={id} model={model} />
        ))}
      </ul>
    ) : undefined
  }
}

const Banner = memo(({ model }: Pick<Shown, 'model'>) => (
  <li className={styles.row}>
    <GiftContentWidget model={model} className={styles.banner} />
  </li>
))
