import { memo } from 'react'
import { LiChatGiftView } from '@/pages/live_room/li_chat_gift_view'
import { type Route, rootNavigator } from '@/platform/navigator'
import { useListen } from '@/platform/notifier'
import { bannerOverlay } from '@/platform/overlay'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './gift.module.css'
import { GiftContentWidget } from './gift_content_widget'
import type { LiChatGiftModel } from './li_chat_gift_model'

/** The 2.9 s of the style sheet's animation, and one more. */
const LIFE_MS = 3900
const ABOVE_SHEET = 40
/** The player's top bar and two banners. */
const LANDSCAPE_ROOM = 92 + 2 * 140

interface Shown {
  id: number
  model: LiChatGiftModel
  /** Where it came. On another page it would mean nothing. */
  page?: Route
}

/** The banners of gifts, over the page in view. */
export class LiChatGiftShowView {
  /** Oldest first. */
  static dataSources: readonly Shown[] = []
  private static _lastID = 0
  private static _marginBottom = 0

  /** `marginBottom` is in design units; the banner that opens the overlay decides it. */
  static show(model: LiChatGiftModel, { marginBottom }: { marginBottom?: number } = {}): void {
    if (!model.gift) return
    if (this.dataSources.length === 0)
      this._marginBottom = marginBottom ?? LiChatGiftView.giftViewH + ABOVE_SHEET
    const shown = { id: ++this._lastID, model, page: rootNavigator.topPage }
    this._draw([...this.dataSources, shown])
    setTimeout(() => this._draw(this.dataSources.filter((one) => one !== shown)), LIFE_MS)
  }

  private static _draw(banners: readonly Shown[]): void {
    this.dataSources = banners
    const margin = `calc(${StyleUtil.css(this._marginBottom)} + var(--safe-bottom))`
    bannerOverlay.value = banners.length ? (
      // In landscape the margin alone would fill the screen.
      <Banners banners={banners} bottom={`min(${margin}, 100cqh - ${StyleUtil.css(LANDSCAPE_ROOM)})`} />
    ) : undefined
  }
}

function Banners({ banners, bottom }: { banners: readonly Shown[]; bottom: string }) {
  const { topPage } = useListen(rootNavigator)
  return (
    <ul className={styles.banners} style={{ bottom }} aria-label="礼物横幅">
      {banners
        .filter(({ page }) => page === topPage)
        .map(({ id, model }) => (
          <Banner key={id} model={model} />
        ))}
    </ul>
  )
}

const Banner = memo(({ model }: Pick<Shown, 'model'>) => (
  <li className={styles.row}>
    <GiftContentWidget model={model} className={styles.banner} />
  </li>
))
