import { MatchStatusType } from '@/common/match_status'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CardButton, CardTap } from '@/components/buttons/card_tap'
import { CusDefDisplayView } from '@/components/lists/empty_views'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { CouModelListModel } from '@/models/wallet/ticket_models'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { openWebAppPage } from '@/utils/account/own_pages'
import { Res } from '@/utils/look/res'
import { WebviewUtil } from '@/utils/web/webview_util'
import styles from './my_ticket.module.css'
import { MyTicketViewState } from './my_ticket_state'

const GATE = 3
const KINDS = new Map([
  [1, ['直播观赛券', '直播']],
  [2, ['回放观赛券', '回放']],
  [GATE, ['线下门票', '线下门票']],
  [4, ['私有回放观赛券', '私有回放']],
])
const ANY_KIND = ['观赛券', '观赛券']
const Status = { showsCode: 1, used: 2 }
const UNPAID = [0, 1]
const PAID = 2
const FAILURES = new Map([
  [3, '支付失败'],
  [4, '订单超时'],
  [5, '取消支付'],
])
const VIDEO_TAB = 3

const _openRules = () => openWebAppPage('tovaweb/index.html#/pagesWallet/Wallet/MatchcouponInstructions')

export default function MyTicketBody(props: object) {
  const state = useViewState(MyTicketViewState, props)
  const header = (name: string | undefined) => <h2 className={styles.group}>{name}</h2>
  return (
    <div className={styles.page}>
      <AppNavBar
        title="观赛券"
        actions={
          <Button look="text" onClick={_openRules}>
            使用规则
          </Button>
        }
      />
      <PagedListView
        list={state.list}
        empty={<CusDefDisplayView image={Res.noData} message="暂无观赛券" />}
        renderPinned={(row) => header(state.groupOf(row))}
        renderItem={({ ticket, groupName }) => (
          <>
            {groupName !== undefined && header(groupName)}
            <div className={styles.slot}>
              <Ticket
                ticket={ticket}
                onPay={() => void state.pay(ticket)}
                onCancel={() => void state.cancel(ticket)}
              />
            </div>
          </>
        )}
      />
    </div>
  )
}

interface TicketProps {
  ticket: CouModelListModel
  onPay: () => void
  onCancel: () => void
}

function Ticket({ ticket, ...actions }: TicketProps) {
  const { homeTeamName = '', awayTeamName = '', sportType, matchStatus, readyStart } = ticket
  const [longLabel, shortLabel] = KINDS.get(ticket.productType ?? 0) ?? ANY_KIND
  const title = `${homeTeamName} VS ${awayTeamName}`
  return (
    <article className={styles.ticket} style={{ backgroundImage: `url(${Res.png('bg_match_ticket')})` }}>
      <CardTap
        label={title}
        onTap={() =>
          void MatDetailView.startMyselfById({ sportType, matchID: ticket.matchID }, { pageIndex: VIDEO_TAB })
        }
      />
      <div className={styles.texts}>
        <h3 className="ellipsis">{title}</h3>
        <p className="ellipsis">比赛时间：{ticket.date}</p>
        <p className="ellipsis">
          {ticket.matchName}
          {longLabel}
        </p>
        <time className="ellipsis">领取时间：{ticket.createdTime}</time>
      </div>
      <div className={styles.actions}>
        {ticket.status === Status.used ? (
          <img src={Res.png('match_ticket_used')} alt="已使用" />
        ) : (
          <Actions ticket={ticket} {...actions} />
        )}
      </div>
      <span className={styles.ribbon}>
        <span>{readyStart ? '即将开始' : MatchStatusType.getStatusStr(sportType, matchStatus)}</span>
      </span>
      <small className={styles.kind}>{shortLabel}</small>
    </article>
  )
}

function Actions({ ticket, onPay, onCancel }: TicketProps) {
  const { productType, status, payStatus } = ticket
  const action = (text: string, onTap: () => void) => (
    <CardButton className={cx(styles.action, text.length > 3 && styles.long)} onTap={onTap}>
      {text}
    </CardButton>
  )
  if (productType !== GATE) return <span className={styles.action}>去使用</span>
  if (status === Status.showsCode || payStatus === PAID)
    return action('门票码', () => void WebviewUtil.showTicketCode(ticket))
  if (payStatus === undefined) return null
  if (UNPAID.includes(payStatus)) {
    return (
      <>
        {action('继续支付', onPay)}
        {action('取消支付', onCancel)}
      </>
    )
  }
  const failure = FAILURES.get(payStatus)
  if (!failure) return null
  return (
    <>
      <CardButton className={cx(styles.failure, styles.long)} disabled>
        {failure}
      </CardButton>
      {action('重新领券', onPay)}
    </>
  )
}
