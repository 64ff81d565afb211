/*
 * Lays out the photo viewer: the pages, a bar with the photo's counters on top, and share, save
 * and position below. `CusPhotoState` holds the index, while `usePhotoGesture` supplies the
 * handlers, the zoom and the sideways pull. `Pages` connects the two: it tells the gesture which
 * turns are possible and where the picture lies, and passes turns and taps on to the state. With
 * no addresses the footer is left out.
 */
import { useRef } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { NavBackButton } from '@/components/bars/app_nav_bar'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { PicStatView } from '@/components/pictures/pic_stat_view'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import styles from './cus_photo_body.module.css'
import { CusPhotoState, type PhotoProps } from './cus_photo_state'
import { usePhotoGesture } from './use_photo_gesture'

/** How much of a pull shows beyond the first and the last photo. */
const RESISTANCE = 0.3

export default function CusPhotoBody(props: PhotoProps) {
  const state = useViewState(CusPhotoState, props)
  const item = props.albumItemList?.[state.index]
  useStatusBar('light')
  return (
    <div className={styles.viewer}>
      <Pages state={state} />
      <header className={styles.top}>
        <NavBackButton />
        {item && <PicStatView item={item} isLarge />}
      </header>
      {props.urls.length > 0 && (
        <footer className={styles.bottom}>
          <button type="button" onClick={() => state.share()}>
            分享
          </button>
          <button type="button" onClick={() => state.save()}>
            保存图片
          </button>
          <span className={styles.counter}>{`${state.index + 1}/${props.urls.length}`}</span>
        </footer>
      )}
    </div>
  )
}

function Pages({ state }: { state: CusPhotoState }) {
  const stage = useRef<HTMLDivElement>(null)
  const canTurn = (step: number) => state.index + step >= 0 && state.index + step < state.props.urls.length
  const { gesture, transform, handlers } = usePhotoGesture(stage, {
    canTurn,
    turn: (step) => state.showPage(state.index + step),
    // A single tap anywhere on the stage closes the viewer.
    onTap: () => state.close(),
    layout() {
      // Finds what lies inside the zoom layer of the current page. `offsetTop` and `offsetHeight`
      // ignore transforms, so they give the unzoomed place that the gesture calculates with, even
      // while the picture is zoomed.
      const picture = stage.current?.querySelector<HTMLElement>('[aria-current=true] > * > *')
      return {
        width: stage.current?.clientWidth ?? 0,
        height: stage.current?.clientHeight ?? 0,
        pictureTop: picture?.offsetTop ?? 0,
        pictureHeight: picture?.offsetHeight ?? 0,
      }
    },
  })
  const { pull, isHeld } = gesture
  // A pull to the right is positive and leads to the photo before, hence the minus sign. On the
  // first photo a pull of 100 pixels therefore moves the page by only 30.
  const shift = canTurn(-Math.sign(pull)) ? pull : pull * RESISTANCE

  // Only the current photo and its existing neighbours are mounted. They are keyed by index, so
  // after a turn the neighbour's element stays and moves to the middle, and its picture isn't
  // started again. Only the current page gets the zoom.
  return (
    <div ref={stage} className={styles.stage} data-held={isHeld || undefined} {...handlers}>
      {[-1, 0, 1]
        .filter((step) => step === 0 || canTurn(step))
        .map((step) => (
          <div
            key={state.index + step}
            className={styles.page}
            style={{ translate: `calc(${step * 104}% + ${shift}px)` }}
            aria-current={step === 0}
          >
            <div className={styles.zoom} style={step === 0 ? { transform } : undefined}>
              <CusImgCacheView
                url={state.props.urls[state.index + step] ?? ''}
                imageType={ImgCacheType.picturePreview}
                className={styles.picture}
                alt={`第${state.index + step + 1}张图片`}
                isShowGif
                customPlaceholder={<span className={styles.waiting} />}
                customErrorWidget={<img className={styles.failed} src={Res.loadError} alt="图片加载失败" />}
              />
            </div>
          </div>
        ))}
    </div>
  )
}
