/*
 * Draws the head of the personal page: avatar, name, level mark, signature and counters. It works
 * without a user too, with placeholder texts and zeros. Avatar and name both lead to the profile
 * after the sign-in check, and the first two counters open the user's own homepage with a
 * different number.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusUserLvMarkView } from '@/components/badges/cus_user_lv_mark_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { UserDataModel } from '@/models/account/user_data_model'
import { Platform } from '@/platform/host'
import { tryParseInteger } from '@/platform/loose'
import { preferences } from '@/platform/preferences'
import { openOwnHomepage, openWebAppPage } from '@/utils/account/own_pages'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './cards.module.css'

function _openProfile(): void {
  if (G.requireSignIn()) void G.openRoute('/userDetails')
}

function _openTaskCenter(): void {
  // A preference that was never stored counts as off, so the page always receives true or false.
  const isOn = preferences.getBool('SignNoticeKey') ?? false
  openWebAppPage('tovaweb/#/pagesWallet/Wallet/SingIn', { query: `&isOn=${isOn}` })
}

/**
 * Without a user showsTasks is undefined and the button is left out. On a published iOS build it
 * needs G.hasTaskCenter; elsewhere being signed in is enough.
 */
export function UserInfoView({ user }: { user?: UserDataModel }) {
  // The published iOS app offers it only where the server does.
  const showsTasks = user && (G.hasTaskCenter || !(Platform.isIOS && G.isPubVersion))
  // Name and signature use ||, so an empty text also gives way to the placeholder. The counters
  // use ??, which replaces only a missing value, and praiseSum is parsed first, with 0 when that
  // yields nothing.
  return (
    <section className={styles.user}>
      <button type="button" className={styles.avatar} aria-label="头像" onClick={_openProfile}>
        <CusImgCacheView
          url={user?.photo}
          w={152}
          h={152}
          imageType={ImgCacheType.userLogo}
          defImagePath={user ? Res.png('login_default_avatar') : Res.defaultAvatar}
        />
      </button>
      {showsTasks && (
        <button type="button" className={styles.tasks} onClick={_openTaskCenter}>
          任务中心
        </button>
      )}
      <div className={styles.name}>
        <button type="button" className="ellipsis" onClick={_openProfile}>
          {user?.nickName || '点击登录'}
        </button>
        {user && <CusUserLvMarkView user={user} />}
      </div>
      <p className="clamp">{user?.signature || '添加个性签名展示更有趣的你哦～'}</p>
      <div className={styles.counters}>
        <button type="button" onClick={() => openOwnHomepage(1)}>
          <b>{user?.fansSum ?? 0}</b>粉丝
        </button>
        <button type="button" onClick={() => openOwnHomepage(2)}>
          <b>{user?.followManSum ?? 0}</b>关注
        </button>
        <div>
          <b>{tryParseInteger(user?.praiseSum) ?? 0}</b>获赞
        </div>
      </div>
    </section>
  )
}
