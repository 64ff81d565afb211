/*
 * Builds the personal page: a background picture, a bar that fades in over it, and a
 * pull-to-refresh list of cards. The user comes from a provider and the assets from the view
 * state, which also loads both. Scrolling and pulling write straight to the picture's style, and
 * scrolling also feeds the bar's own model, so neither has to render the whole page again.
 */
import { type UIEvent, useRef, useState } from 'react'
import { settings } from '@/common/settings'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { RefreshScroll } from '@/components/lists/pull_to_refresh'
import { Icon } from '@/components/pictures/icons'
import { useListen, useProvider } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { MainAppBarModel } from '@/provider/app_bar_models'
import { UserModelNoti } from '@/provider/user_model_noti'
import { openWebAppPage } from '@/utils/account/own_pages'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import { MyMatchMenuView, MyServiceMenuView, OtherMenuView } from './menu_views'
import styles from './my_body.module.css'
import { MyViewState } from './my_state'
import { MyStorageSpaceView } from './my_storage_space_view'
import { NewOpenVipView } from './new_open_vip_view'
import { UserInfoView } from './user_info_view'

/**
 * Scroll distance, before scaling by StyleUtil.w, at which the bar is fully white. Halfway, at 44,
 * opacity is 0.5 and the title and status colours switch to suit a white bar.
 */
const BAR_FADE = 88

function _openVip(vipID: string): void {
  // Without this check a signed-out user would reach the membership page; here the tap ends with
  // the sign-in request.
  if (!G.requireSignIn()) return
  openWebAppPage('tovaweb/index.html#/pagesWallet/Member/openMember', { query: `&currentVIPType=${vipID}` })
}

/** Clear over the picture, white with the nickname once the list has scrolled. */
function Bar({ bar, title }: { bar: MainAppBarModel; title: string }) {
  // The value grows past 1 on a long scroll. CSS clamps both the alpha and the opacity, so only
  // the lower end is limited here.
  const opacity = Math.max(0, useListen(bar).operator)
  const isWhite = opacity >= 0.5
  return (
    <AppNavBar
      bgColor={`rgb(255 255 255 / ${opacity})`}
      titleColor={isWhite ? '#000' : '#fff'}
      brightness={isWhite ? 'light' : 'dark'}
      titleView={
        <h1 className={`${styles.title} ellipsis`} style={{ opacity }}>
          {bar.isShowBar && title}
        </h1>
      }
      leading={
        <button
          type="button"
          className={styles.action}
          aria-label="设置"
          onClick={() => G.pushNamed('/userSetting')}
        >
          <Icon name="settings" />
        </button>
      }
      actions={
        <button
          type="button"
          className={styles.action}
          aria-label="消息"
          onClick={() => G.requireSignIn() && G.pushNamed('/mineMessage')}
        >
          <Icon name="bell" />
        </button>
      }
    />
  )
}

export default function MyBody(props: object) {
  // The state object outlives single renders and holds the assets and the refresh controller used
  // below.
  const state = useViewState(MyViewState, props)
  const { user } = useProvider(UserModelNoti)
  // Marks the picture while a refresh runs. False is turned into undefined there because React
  // would write a data attribute as the text "false", which still matches an attribute selector.
  const { isRefresh } = useListen(state.refreshController)
  // The initializer function makes one model for the life of the component; a plain call in the
  // body would make a new one on each render and lose the scroll position.
  const [bar] = useState(() => new MainAppBarModel())
  const picture = useRef<HTMLImageElement>(null)
  const reload = () => void state.loadData()
  // Scroll events do not bubble in React, so the wrapper catches them in the capture phase, and
  // target is the element that scrolled. Negative offsets from overscroll count as 0, which keeps
  // the picture from moving down.
  const onScroll = ({ target }: UIEvent) => {
    const offset = Math.max(0, (target as Element).scrollTop)
    picture.current?.style.setProperty('translate', `0 ${-offset}px`)
    bar.operator = offset / StyleUtil.w(BAR_FADE)
  }
  return (
    <div className={styles.page} onScrollCapture={onScroll}>
      <img
        ref={picture}
        className={styles.picture}
        data-refreshing={isRefresh || undefined}
        src={Res.png('mine_bg_image')}
        alt=""
      />
      <Bar bar={bar} title={user?.nickName || '个人中心'} />
      <RefreshScroll
        className={styles.list}
        controller={state.refreshController}
        onRefresh={reload}
        onPull={(distance) => picture.current?.style.setProperty('--pull', `${distance}px`)}
      >
        <div className={styles.cards}>
          <UserInfoView user={user} />
          <MyMatchMenuView />
          {settings.vipOffersEnabled && <NewOpenVipView user={user} onTap={_openVip} />}
          {user?.canLive && <MyStorageSpaceView assets={state.assets} />}
          <MyServiceMenuView user={user} onRefresh={reload} />
          <OtherMenuView user={user} />
        </div>
      </RefreshScroll>
    </div>
  )
}
