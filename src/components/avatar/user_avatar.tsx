/*
 * Draws a user's photo as a circle and lays the VIP badge over it when there is one. Without a
 * user it still renders, passing no address but the default avatar's path.
 */
import type { UserDataModel } from '@/models/account/user_data_model'
import { Res } from '@/utils/res'
import { StyleUtil } from '@/utils/style_util'
import { CusUserLvMarkView } from '../badges/cus_user_lv_mark_view'
import { CusImgCacheView } from '../cus_img_cache_view'
import styles from './user_avatar.module.css'

interface Props {
  user?: Pick<UserDataModel, 'photo' | 'vipId'>
  size: number
  badgeSize: number
}

/** The round picture of a user, with the badge of a VIP in its corner. */
export function UserAvatar({ user, size, badgeSize }: Props) {
  // An id that is no VIP's gives an empty name, which is falsy, so no badge image is rendered.
  const badge = CusUserLvMarkView.vipIconName(user?.vipId)
  return (
    <span className={styles.avatar}>
      <CusImgCacheView
        url={user?.photo}
        w={size}
        h={size}
        borderShape="circle"
        defImagePath={Res.defaultAvatar}
      />
      {badge && <img src={Res.png(badge)} alt="" style={{ width: StyleUtil.css(badgeSize) }} />}
    </span>
  )
}
