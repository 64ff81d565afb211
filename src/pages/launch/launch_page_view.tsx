/*
 * Draws the launch screen from its state: the advert if one with a picture was picked, else the
 * default picture, and the logo below. Until the state has loaded the upper part stays empty, so
 * the default picture doesn't appear just before an advert.
 */
import { useAdvertTime } from '@/platform/unasked'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import { LaunchAdvertView } from './launch_advert_view'
import { LaunchPageViewState } from './launch_page_state'
import styles from './launch_page_view.module.css'

/** The picture whose shape is nearer to the room above the logo. */
function _defaultPicture(): string {
  // The two shapes are about 0.665 and 0.537. A ratio of 0.62 lies 0.045 from the first and 0.083
  // from the second and takes `launchPic`; 0.58 takes the long one, as does a tie.
  const ratio = StyleUtil.w(750) / (innerHeight - StyleUtil.w(207))
  return Math.abs(ratio - 750 / 1127) < Math.abs(ratio - 750 / 1396) ? Res.launchPic : Res.launchPicLong
}

export function LaunchPageView(props: object) {
  const state = useViewState(LaunchPageViewState, props)
  useAdvertTime()
  return (
    <>
      <div className={styles.upper}>
        {state.advert?.imgURL ? (
          <LaunchAdvertView
            advert={state.advert}
            countdown={state.countdown}
            canSkip={state.canSkip}
            onSkip={() => state.skip()}
            onOpen={() => state.openAdvert()}
          />
        ) : (
          state.loaded && <img className={styles.picture} src={_defaultPicture()} alt="" />
        )}
      </div>
      <div className={styles.logo}>
        <img src={Res.launchLogo} alt="Korvel" />
      </div>
    </>
  )
}
