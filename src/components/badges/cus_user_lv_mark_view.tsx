import type { UserDataModel } from '@/models/account/user_data_model'
import { cx } from '@/platform/class_names'
import { DefThemeColor } from '@/utils/look/def_theme_color'
import { Res } from '@/utils/look/res'
import styles from './badges.module.css'

const VIPS = new Map<string | undefined, { icon: string; colors: string[]; label?: string }>([
  ['10001', { icon: 'mine_svip', colors: ['#FCE696', '#FCBC17'], label: 'SVIP' }],
  ['10003', { icon: 'mine_common_vip', colors: ['#FFC3B8', '#E0594C'] }],
  ['10000', { icon: 'mine_ad_vip', colors: ['#78C7FE', '#31ACFF'] }],
  ['10005', { icon: 'mine_exp_vip', colors: ['#ECDACB', '#AD815B'] }],
])

interface Props {
  /** Any record of a person that carries these. */
  user?: Pick<UserDataModel, 'vipID' | 'lvLabel' | 'lvColor'>
  className?: string
}

/** The level or VIP badge after a name. */
export function CusUserLvMarkView({ user, className }: Props) {
  const vip = VIPS.get(user?.vipID)
  const colors = vip?.colors ?? DefThemeColor.getBgColorByLevel(user?.lvColor)
  return (
    <span className={cx(styles.level, vip && styles.vip, className)}>
      <span className={styles.pill} style={{ background: `linear-gradient(to right, ${colors.join()})` }}>
        {vip?.label ?? (user?.lvLabel || 'Lv.1')}
      </span>
      {vip && <img src={Res.png(vip.icon)} alt="VIP" />}
    </span>
  )
}

/** The picture's name for `Res.png`; empty when the id is no VIP's. */
CusUserLvMarkView.vipIconName = (vipID: string | undefined): string => VIPS.get(vipID)?.icon ?? ''
