/*
 * Draws the two membership cards, each showing either the days left or an offer, and reports a tap
 * with the card's membership id. The user holds one vipID at a time, so at most one card shows
 * days left.
 */
import { CusUserLvMarkView } from '@/components/badges/cus_user_lv_mark_view'
import type { UserDataModel } from '@/models/account/user_data_model'
import { useToday } from '@/platform/clock'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './cards.module.css'

const NO_AD = '10000'
const SVIP = '10001'
const DAY_MS = 86_400_000

/** Nothing unless the user holds that membership. */
function _remaining(user: UserDataModel | undefined, vipID: string): string | undefined {
  if (user?.vipID !== vipID) return undefined
  const end = TimeTool.tryParse(user.vipExpireTime)
  // Part days are cut off: 36 hours left reads as 1 day and 5 hours as 0. A past date is held at
  // 0, and one that cannot be parsed also gives 0.
  return `剩余权益${end ? Math.max(0, Math.trunc((end.getTime() - Date.now()) / DAY_MS)) : 0}天`
}

function Title({ vipID, text }: { vipID: string; text: string }) {
  return (
    <strong>
      <img src={Res.png(CusUserLvMarkView.vipIconName(vipID))} alt="" />
      {text}
    </strong>
  )
}

export function NewOpenVipView({ user, onTap }: { user?: UserDataModel; onTap: (vipID: string) => void }) {
  useToday()
  // Returns the props both buttons share, ready to be spread, so background and tap stay tied to
  // the same card.
  const card = (vipID: string, background: string) => ({
    style: { backgroundImage: `url(${Res.png(background)})` },
    onClick: () => onTap(vipID),
  })
  return (
    <div className={styles.vip}>
      <button type="button" {...card(NO_AD, 'mine_open_vip_no_ad_bg')}>
        <Title vipID={NO_AD} text="无广告会员" />
        <small>
          {_remaining(user, NO_AD) ?? '立即开通'}
          {user?.vipID !== NO_AD && <img src={Res.png('mine_open_vip_no_ad_arrow')} alt="" />}
        </small>
      </button>
      <button type="button" {...card(SVIP, 'mine_open_vip_svip_bg')}>
        <Title vipID={SVIP} text="SVIP会员" />
        <small>{_remaining(user, SVIP) ?? '畅享17种特权福利'}</small>
        <span>{user?.vipID === SVIP ? '立即续费' : '立即开通'}</span>
      </button>
    </div>
  )
}
