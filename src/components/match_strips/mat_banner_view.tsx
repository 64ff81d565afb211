import { useState } from 'react'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { cx } from '@/platform/class_names'
import { screen } from '@/platform/screen'
import { useViewState } from '@/platform/view_state'
import { AdvertManager } from '@/utils/stats/advert_manager'
import { type MatBannerProps, MatBannerViewState } from './mat_banner_state'
import styles from './match_strips.module.css'

const TAB_ADVERT = 13
const WIDTH_TO_HEIGHT = 695 / 158

const CusSwiperView = screen(async () => ({
  default: (await import('@/components/banner/cus_swiper_view')).CusSwiperView,
}))

interface Props extends MatBannerProps {
  radius?: number
  /** For the margin. */
  className?: string
}

/** One advert as a banner in its own proportions. It takes no room until its picture is there. */
export function MatBannerView({ radius = 12, className, ...props }: Props) {
  const state = useViewState(MatBannerViewState, props)
  if (!state.item) return null
  const { width = 0, height = 0 } = props.advert ?? {}
  const ratio = width > 0 && height > 0 ? width / height : WIDTH_TO_HEIGHT
  return (
    <aside className={cx(styles.banner, className)} style={{ aspectRatio: ratio }} aria-label="广告">
      <CusSwiperView
        items={[state.item]}
        height={Infinity}
        borderRadius={radius}
        onShow={() => state.onShow()}
        onClick={() => state.onClick()}
      />
    </aside>
  )
}

/** The banner of a match's tabs. A pick counts as a showing, so it picks once. */
export function MatTabBanner({ match, ...props }: Omit<Props, 'advert'> & { match?: MatDetailModel }) {
  const [advert] = useState(() => AdvertManager.getMatAdModelByTypeAndMatchModel(TAB_ADVERT, match))
  return <MatBannerView advert={advert} {...props} />
}
