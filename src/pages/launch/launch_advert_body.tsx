/*
 * Draws a launch advert as one large button, with a skip button and a shake hint laid beside it
 * when the advert's content calls for them. It keeps no state: the seconds and the right to skip
 * come in as props, and taps go out through the two callbacks.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import { Res } from '@/utils/look/res'
import styles from './launch_advert_body.module.css'

interface Props {
  advert: LiPlayerAdvert
  countdown: number
  canSkip: boolean
  /**
   * Also called while `canSkip` is false, since the button that shows the bare seconds stays
   * tappable. The owner has to refuse it then.
   */
  onSkip: () => void
  onOpen: () => void
}

export default function LaunchAdvertBody({ advert, countdown, canSkip, onSkip, onOpen }: Props) {
  // `NoAd` takes away the seconds along with the skip button, as they share one element.
  const { NoAd, OpenShake } = advert.adContentModel
  return (
    <>
      <button
        type="button"
        className={styles.advert}
        aria-label={advert.advertisingName || '广告'}
        onClick={onOpen}
      >
        <CusImgCacheView
          url={advert.imgURL}
          imageType={ImgCacheType.ad}
          w={Number.POSITIVE_INFINITY}
          h={Number.POSITIVE_INFINITY}
          fit="cover"
          customPlaceholder={<span />}
          customErrorWidget={<span />}
        />
      </button>
      {!NoAd && (
        <button type="button" className={styles.skip} onClick={onSkip}>
          {canSkip ? `${countdown} 跳过广告` : countdown}
        </button>
      )}
      {OpenShake && (
        <div className={styles.shake}>
          <img src={Res.png('ic_shake')} alt="" />
          <strong>摇一摇开启详情</strong>
          互动跳转详情页面或第三方应用
        </div>
      )}
    </>
  )
}
