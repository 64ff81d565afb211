import { ImgCacheType } from '@/common/img_cache_type'
import { CusUserLvMarkView } from '@/components/badges/cus_user_lv_mark_view'
import { LiveFlgAnimateView } from '@/components/badges/live_flg_animate_view'
import type { UserDataModel } from '@/models/account/user_data_model'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import { CusImgCacheView } from './cus_img_cache_view'
import styles from './user_avatar.module.css'

/** Sizes are design units. */
interface Props {
  user?: Pick<UserDataModel, 'photo' | 'vipID'>
  size: number
  borderWidth?: number
  borderColor?: string
  /** The badge is the live flag in place of the VIP icon. */
  isLive?: boolean
  badgeSize?: number
  badgeRight?: number
}

/** The round picture of a user, with the badge of a VIP in its corner. */
export function UserAvatar({ user, size, isLive, badgeSize = 30, badgeRight = 0, ...ring }: Props) {
  const vipIcon = CusUserLvMarkView.vipIconName(user?.vipID)
  const side = StyleUtil.css(badgeSize)
  const badge = { width: side, height: side, right: StyleUtil.css(badgeRight) }
  return (
    <span className={styles.avatar}>
      <CusImgCacheView
        url={user?.photo}
        imageType={ImgCacheType.userLogo}
        defImagePath={Res.defaultAvatar}
        w={size}
        h={size}
        {...ring}
      />
      {isLive ? (
        <span className={styles.live} style={badge} role="img" aria-label="直播中">
          <LiveFlgAnimateView width={badgeSize / 2} height={badgeSize / 2} barColor="#FFFC00" />
        </span>
      ) : (
        vipIcon && <img className={styles.vip} style={badge} src={Res.png(vipIcon)} alt="VIP" />
      )}
    </span>
  )
}
