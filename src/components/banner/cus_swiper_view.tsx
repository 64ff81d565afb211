/*
 * Draws the banners in an Embla carousel and ties it to `CusSwiperState`. The state's timer calls
 * `turnPage`, which scrolls the carousel, and the carousel's `select` event then sets the state's
 * page. Pressing and releasing pause and resume the timer through `hold`. The dots follow the
 * scroll in a component of their own, so their progress updates don't redraw the pictures.
 */
import useEmblaCarousel, { type UseEmblaCarouselType } from 'embla-carousel-react'
import { type CSSProperties, type ReactNode, useEffect, useState } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import { CusSwiperState, type SwiperProps } from './cus_swiper_state'
import styles from './cus_swiper_view.module.css'
import { dotsAt } from './swiper_dots'

type Carousel = NonNullable<UseEmblaCarouselType[1]>

interface Props extends SwiperProps {
  height: number
  borderRadius?: number
  customPlaceholder?: ReactNode
  defImagePath?: string
  fit?: CSSProperties['objectFit']
  /** Below the dots. Without it they stand high, clear of what lies over a page's head banner. */
  paginationPadding?: number
  className?: string
}

/** Banners that loop, and turn by themselves unless the user has asked for less motion. */
export function CusSwiperView(props: Props) {
  const {
    items,
    height,
    borderRadius,
    customPlaceholder,
    defImagePath = Res.homeLoopName,
    fit = 'cover',
  } = props
  // Fixed at the first render, since Embla starts over when its options change. It uses the same
  // fallback as the state's `page`, so both begin on the same banner: with 3 items, an `index` of
  // 5 gives 0.
  const [startIndex] = useState(items[props.index ?? 0] ? (props.index ?? 0) : 0)
  const loop = items.length > 1
  const [frame, carousel] = useEmblaCarousel({ loop, watchDrag: loop, startIndex })
  // Made anew on each render and handed on with the props, so the timer reaches the current
  // `carousel`, which is undefined until Embla has set itself up.
  const turnPage = () => {
    // A tab that is out of sight stays mounted.
    const isUnseen = carousel?.rootNode().closest('[inert], [aria-hidden=true]')
    // The motion setting is read at every turn, so changing it takes effect at the next tick.
    // Dragging by hand isn't affected.
    if (!isUnseen && !matchMedia('(prefers-reduced-motion: reduce)').matches) carousel?.scrollNext()
  }
  const state = useViewState<CusSwiperState['props'], CusSwiperState>(CusSwiperState, { ...props, turnPage })

  useEffect(() => {
    if (!carousel) return
    // Serves `reInit` too, because a changed set of banners can move the selected page without a
    // `select`. `show` ignores a page that is already current.
    const select = () => state.show(carousel.selectedScrollSnap())
    const hold = () => state.hold(true)
    const release = () => state.hold(false)
    // The tabs around a banner would follow a dragged mouse too.
    const keep = (press: Event) => press.stopPropagation()
    const root = carousel.rootNode()
    // Stopping propagation keeps the press from the ancestors, but not from other listeners on
    // this same element, so Embla can still start its drag.
    root.addEventListener('mousedown', keep)
    carousel.on('select', select).on('reInit', select).on('pointerDown', hold).on('pointerUp', release)
    return () => {
      root.removeEventListener('mousedown', keep)
      carousel.off('select', select).off('reInit', select).off('pointerDown', hold).off('pointerUp', release)
    }
  }, [carousel, state])

  return (
    <div
      ref={frame}
      className={cx(styles.frame, props.className)}
      style={{ height: StyleUtil.css(height), borderRadius: StyleUtil.css(borderRadius) }}
    >
      <div className={styles.pages}>
        {items.map((item, at) => (
          <button
            key={at}
            type="button"
            aria-label={item.title || '横幅'}
            aria-current={at === state.page}
            onClick={() => state.tap(item)}
          >
            <CusImgCacheView
              url={item.iconUrl}
              imageType={ImgCacheType.loop}
              defFit="cover"
              w={Infinity}
              h={Infinity}
              isShowGif={item.iconUrl?.endsWith('.gif')}
              borderRadius={borderRadius}
              {...{ fit, customPlaceholder, defImagePath }}
            />
            {item.isShowAdFlag && <small className={styles.advert}>广告</small>}
          </button>
        ))}
      </div>
      {loop && carousel && (
        <SwiperDotView carousel={carousel} count={items.length} bottom={props.paginationPadding} />
      )}
    </div>
  )
}

function SwiperDotView({ carousel, count, bottom }: { carousel: Carousel; count: number; bottom?: number }) {
  const [progress, setProgress] = useState(carousel.scrollProgress)
  useEffect(() => {
    const follow = () => setProgress(carousel.scrollProgress())
    carousel.on('scroll', follow).on('reInit', follow)
    return () => void carousel.off('scroll', follow).off('reInit', follow)
  }, [carousel])
  // Progress times `count` gives the page as a fraction: 0.375 with 4 banners is 1.5, so dots 1
  // and 2 are each 15 pixels wide and the others 6. `|| 0` catches a progress that is not a
  // number.
  return (
    <div
      className={styles.dots}
      style={bottom === undefined ? undefined : { padding: `0 0 ${StyleUtil.css(bottom)}` }}
    >
      {dotsAt(progress * count || 0, count).map((style, at) => (
        <i key={at} style={style} />
      ))}
    </div>
  )
}
