/*
 * Draws the gift sheet from one LiChatGiftViewState, which holds the tabs, gifts, count and
 * balance. showGiftSheet puts GiftSheet on the screen; that creates the state and hands it to the
 * receivers, the pages of gifts and the footer. They read its fields while drawing and call its
 * methods on a tap, so changes come back through the state. The page of gifts in view is kept in
 * the list component instead, and has no influence on what is sent.
 */
import { useEffect, useRef, useState } from 'react'
import { Button } from '@/components/buttons/button'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { BrnPopupListWindow } from '@/components/pickers/brn_popup_list_window'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusDefCircleImgView } from '@/components/pictures/def_images'
import { Icon } from '@/components/pictures/icons'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { RechargeTicketPageView } from '@/pages/wallet/recharge_ticket_page_view'
import { cx } from '@/platform/class_names'
import { showSheet } from '@/platform/navigator'
import { Spinner } from '@/platform/overlay_view'
import { useViewState } from '@/platform/view_state'
import { StyleUtil } from '@/utils/look/style_util'
import type { GiftSheetArgs } from '../li_chat_gift_view'
import styles from './li_chat_gift_body.module.css'
import { LiChatGiftViewState } from './li_chat_gift_state'
import type { LiChatGiftTabModel } from './receivers'

/**
 * The popup answers with a position in this array, which the footer turns back into a count:
 * position 2 selects 50.
 */
const COUNTS = [666, 100, 50, 10, 5, 1]
/**
 * Page sizes are multiples of this: 4 gifts in the streamer's sheet, 8 in the others.
 */
const COLUMNS = 4

type Props = { state: LiChatGiftViewState }

export function showGiftSheet(args: GiftSheetArgs): Promise<unknown> {
  return showSheet(<GiftSheet {...args} />)
}

/**
 * The tab strip is drawn for a match alone, as the other modes have a single tab. A streamer's
 * sheet leaves out the receivers too: its gift goes to the first streamer, whom the state has
 * chosen beforehand.
 */
function GiftSheet(args: GiftSheetArgs) {
  const state = useViewState(LiChatGiftViewState, args)
  const { mode, tabs, tabIndex } = state
  // The strip and the pages below it end in the same call, so both stay on one index.
  const select = (index: number) => state.selectTab(index)
  return (
    <div className={cx(styles.frame, args.isLandscape && styles.landscape)}>
      {args.isLandscape && <button type="button" aria-label="关闭" onClick={() => state.close()} />}
      <SheetFrame
        className={styles.sheet}
        style={{ height: StyleUtil.css(state.height) }}
        aria-label="送礼物"
      >
        {mode === 'match' && (
          <TabBar
            className={styles.tabBar}
            tabs={tabs.map((tab) => tab.tabName)}
            index={tabIndex}
            onChange={select}
          />
        )}
        {mode !== 'streamer' && (
          <div className={styles.receiverPages} data-costs>
            <CusTabBarV index={tabIndex} onChange={select}>
              {tabs.map((tab, at) => (
                <Receivers key={at} state={state} tab={tab} />
              ))}
            </CusTabBarV>
          </div>
        )}
        <LiChatGiftListView state={state} />
        <LiChatGiftBottomView state={state} />
      </SheetFrame>
    </div>
  )
}

/**
 * A receiver is marked by identity with the tab's chosen object. While a player is still awaited
 * none is marked, since the default choice isn't the one that was asked for.
 */
function Receivers({ state, tab }: Props & { tab: LiChatGiftTabModel }) {
  const row = useRef<HTMLDivElement>(null)
  // A receiver that was chosen for the user may lie far down the row.
  useEffect(() => {
    // Finds nothing when the tab has no choice yet or a player is awaited; the row then keeps its
    // position.
    const chosen = row.current?.querySelector<HTMLElement>('[aria-pressed=true]')
    if (!row.current || !chosen) return
    // Puts the chosen button in the middle: at offset 600 and 80 wide, in a row of 320, it scrolls
    // to 600 - 120 = 480. The effect depends on the number of receivers, so it runs again when the
    // players join, but not when the user taps another one.
    row.current.scrollLeft = chosen.offsetLeft - (row.current.clientWidth - chosen.offsetWidth) / 2
  }, [tab.receivers.length])
  // Has to stay below the hooks, which React needs in the same order on every render.
  if (tab.receivers.length === 0) return <p className={styles.note}>暂无主播</p>
  return (
    <div ref={row} className={styles.receivers}>
      {tab.receivers.map((receiver, at) => (
        <button
          key={at}
          type="button"
          aria-pressed={receiver === tab.chosen && !state.isAwaitingPlayer}
          onClick={() => state.selectReceiver(tab, receiver)}
        >
          <span className={styles.photo}>
            <CusDefCircleImgView url={receiver.photo} width={64} height={64} />
            {receiver.sendToPlayerNo && <small>{receiver.sendToPlayerNo}</small>}
          </span>
          <span className="ellipsis">{receiver.sendToName || tab.tabName}</span>
        </button>
      ))}
    </div>
  )
}

/**
 * Without gifts to show there are three cases: the request failed, the list came and is empty, or
 * it is still undefined and a spinner turns. A failure while older gifts are on display leaves
 * them there.
 */
function LiChatGiftListView({ state }: Props) {
  const [page, setPage] = useState(0)
  const { gifts } = state
  if (!gifts?.length) {
    return (
      <div className={styles.note}>
        {state.haveGiftsFailed ? '礼物加载失败' : gifts ? '暂无礼物' : <Spinner />}
        {state.haveGiftsFailed && (
          <Button look="plain" size="small" onClick={() => void state.loadGifts()}>
            点击刷新
          </Button>
        )}
      </div>
    )
  }
  // The streamer's low sheet has room for one row.
  const size = state.mode === 'streamer' ? COLUMNS : 2 * COLUMNS
  // Ten gifts at 8 to a page make two pages, the second with 2 gifts.
  const pages = Array.from({ length: Math.ceil(gifts.length / size) }, (_, at) =>
    gifts.slice(at * size, (at + 1) * size),
  )
  // A reloaded list may be shorter than the one the user paged through: page 2 of a list that now
  // has two pages becomes 1. There is at least one page here, so this can't go below zero.
  const shown = Math.min(page, pages.length - 1)
  return (
    <div className={styles.gifts} data-costs>
      <CusTabBarV index={shown} onChange={setPage}>
        {pages.map((onPage, at) => (
          <div key={at} className={styles.grid}>
            {onPage.map((gift) => (
              <button
                key={gift.id}
                type="button"
                aria-pressed={gift === state.gift}
                onClick={() => state.selectGift(gift)}
              >
                <CusImgCacheView
                  url={gift.giftPhoto}
                  className={styles.picture}
                  w={120}
                  h={120}
                  fit="contain"
                />
                <span className="ellipsis">{gift.giftName}</span>
                <small>{gift.ticket ? `${gift.ticket}球票` : '免费'}</small>
                {gift.residual !== undefined && <i>剩{gift.residual}</i>}
              </button>
            ))}
          </div>
        ))}
      </CusTabBarV>
      <div className={styles.dots} aria-hidden>
        {pages.length > 1 && pages.map((_, at) => <span key={at} data-current={at === shown || undefined} />)}
      </div>
    </div>
  )
}

/**
 * The send button is disabled only while a player is awaited. A missing receiver, a missing gift
 * or too few tickets are left to send, which tells the user what is wrong.
 */
function LiChatGiftBottomView({ state }: Props) {
  return (
    <footer className={styles.bottom}>
      <span className="ellipsis">
        球票余额：<b>{state.balance ?? '--'}</b>
      </span>
      <button
        type="button"
        className={styles.recharge}
        onClick={() => RechargeTicketPageView.startMyself(state.balance)}
      >
        充值
      </button>
      <div className={styles.send}>
        <button
          type="button"
          aria-label={`数量 ${state.giftSum}`}
          onClick={({ currentTarget }) =>
            BrnPopupListWindow.showGiftNumListWindow(currentTarget, COUNTS, 25, (at) =>
              state.selectCount(COUNTS[at]),
            )
          }
        >
          {state.giftSum}
          <Icon name="up" />
        </button>
        <button type="button" disabled={state.isAwaitingPlayer} data-costs onClick={() => void state.send()}>
          赠送
        </button>
      </div>
    </footer>
  )
}
