/*
 * Draws the message centre: one row for each kind of message, with its latest time and unread
 * count. The rows come from the fixed table of kinds and not from the reply, so they are there and
 * can be tapped before the news has loaded or when it fails. The state loads the news, and each
 * row gets the entry whose notice type matches its kind.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Loader } from '@/components/lists/loader'
import type { MsgModel } from '@/models/account/message_models'
import { useNow } from '@/platform/clock'
import { useViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import styles from './message.module.css'
import { MESSAGE_KINDS, type MessageKind } from './message_kinds'
import { getNoReadCount, relativeTime } from './message_texts'

class MyMsgViewState extends BasicUmengState {
  /** The rows lead to their lists without it. */
  readonly news = this.part(
    new Loader<MsgModel[]>({ request: (isQuiet) => this._request(isQuiet), isOwn: true, tellsOffline: true }),
  )

  getName() {
    return 'MyMsgView'
  }

  /**
   * Runs under the user's ID as key, so a change of user leads to a run of its own. A quiet load
   * shows no overlay.
   */
  private _request(isQuiet: boolean) {
    const request = () => new RequestTool().message.getMessage()
    // The next user's don't wait for this one's.
    return this.run(request, { failure: '', key: CacheUserTool.user?.id, overlay: !isQuiet })
  }
}

export default function MyMsgView(props: object) {
  // Before the first reply the list is empty, so each row gets no news and shows neither time nor
  // badge. If a kind occurs more than once in the reply, the last entry is used.
  const { value: news = [] } = useViewState(MyMsgViewState, props).news
  return (
    <>
      <AppNavBar title="消息" />
      <div className={styles.centre}>
        <div>
          {Object.values(MESSAGE_KINDS).map((kind) => (
            <Row
              key={kind.route}
              kind={kind}
              news={news.findLast((one) => one.noticeType === kind.noticeType)}
            />
          ))}
        </div>
      </div>
    </>
  )
}

function Row({ kind, news }: { kind: MessageKind; news?: MsgModel }) {
  // System and audit rows also show their latest message; the others show just their title. The
  // comparison is by identity, which holds because the rows are given the table's own entries.
  const isNotice = kind === MESSAGE_KINDS.system || kind === MESSAGE_KINDS.audit
  // Worked out through useNow because the wording ages, from minutes to hours to days. Without
  // news it is empty.
  const time = useNow(() => relativeTime(news?.recentTime))
  // This is undefined for a count of 0 or no news, and then no badge is drawn.
  const count = getNoReadCount(news?.noReadCount)
  return (
    <button type="button" className={styles.kind} onClick={() => G.pushNamed(kind.route)}>
      <img src={Res.png(kind.icon)} alt="" />
      <span className={styles.summary}>
        <span className={styles.texts}>
          <strong>{kind.title}</strong>
          {isNotice && news?.newMsg !== undefined && <span className="ellipsis">{news.newMsg}</span>}
        </span>
        <span className={styles.marks}>
          <time>{time}</time>
          {count && <b>{count}</b>}
        </span>
      </span>
    </button>
  )
}
