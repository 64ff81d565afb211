/*
 * Draws the full-screen advert over a match: the picture as one large button, the seconds left,
 * the skip button once the state allows it, and a band with the competition's logo and name. All
 * timing and reporting stay in the view state. If the picture can't be loaded, the error widget
 * closes the advert at once instead of letting the countdown run over an empty screen.
 */
import { useEffect } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { useViewState } from '@/platform/view_state'
import { type FullscreenAdvertProps, FullscreenAdvertViewState } from './fullscreen_advert_state'
import styles from './fullscreen_advert_view.module.css'

export function FullscreenAdvertView(props: FullscreenAdvertProps) {
  // The state takes its times from the advert when it is created, and its setState redraws this
  // view each second.
  const state = useViewState(FullscreenAdvertViewState, props)
  const { advert, detailModel: match } = props
  return (
    <section className={styles.view} aria-label="全屏广告">
      <div className={styles.area}>
        <button
          type="button"
          className={styles.picture}
          aria-label={advert.advertisingName || '广告'}
          onClick={() => state.tap()}
        >
          <CusImgCacheView
            url={advert.imgURL}
            imageType={ImgCacheType.ad}
            w={Infinity}
            h={Infinity}
            fit="cover"
            defImagePath=""
            customErrorWidget={<Missing state={state} />}
          />
        </button>
        <p className={styles.label}>
          {!advert.adContentModel.NoAd && <span>广告</span>}
          {state.secondsLeft}秒
        </p>
        {state.canSkip && (
          <button type="button" className={styles.skip} onClick={() => state.closeAd()}>
            跳过
          </button>
        )}
      </div>
      <footer className={styles.band}>
        <CusImgCacheView url={match.competitionLogo} imageType={ImgCacheType.competitionLogo} w={70} h={70} />
        <b className="ellipsis">{match.competitionName || 'Korvel'}</b>
      </footer>
    </section>
  )
}

/** Nobody waits before a picture that can't be had. */
function Missing({ state }: { state: FullscreenAdvertViewState }) {
  // Closing waits for an effect because a render must not change other state. It calls close and
  // not closeAd, so an advert whose picture never appeared isn't reported as shown.
  useEffect(() => state.close(), [state])
  return null
}
