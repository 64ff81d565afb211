/*
 * Reminds the user of the daily sign-in with a dialog and shows what signing in has earned.
 * showSignNoticeView asks takeSignReminder whether a reminder is due and then opens the dialog,
 * whose button runs SignState.sign. A successful reply closes that dialog and leads to the points
 * dialog, which closes by itself, or from the seventh day to the web page. When the user has left
 * in the meantime, a toast is all that follows.
 */
import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { HomeSignDataModel } from '@/models/account/home_sign_data_model'
import { showDialog, whileHere } from '@/platform/navigator'
import { showUnasked } from '@/platform/unasked'
import { useViewState, ViewState } from '@/platform/view_state'
import type { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { HomeRecommendMenuActUtil } from '../menu/home_recommend_menu_act_util'
import styles from './sign_dialogs.module.css'
import { takeSignReminder } from './sign_reminder'

/** From this day on the web page has a prize to show. */
const PRIZE_DAY = 7
const POINTS_MS = 3000

export const HSignAlertView = {
  async showSignNoticeView(): Promise<void> {
    // A true answer has already stored today as reminded, so ask only when the dialog will really
    // follow; a second call on the same day gets false.
    if (!(await takeSignReminder())) return
    showUnasked(() => showDialog(<HomeSignAlertContentView />, { barrierDismissible: false }))
  },
}

class SignState extends ViewState {
  /** Also closes, and tells, when the user has gone on to another page. */
  async sign(): Promise<void> {
    const signing = this.run(() => new RequestTool().user.userSign(), { failure: '签到失败' })
    // Both waits are on the same request, which is sent once. The first tells whether the user is
    // still on this page, the second gets the reply even if not.
    const isHere = await whileHere(signing)
    const reply = await signing
    if (!reply) return
    // Signing in counts only when the reply is ok and its status is 1. An empty message falls back
    // to the fixed text.
    if (!reply.ok || reply.status !== 1) return G.toast(reply.msg || '签到失败')
    // Closed before the next step, so that the points dialog doesn't open on top of this one.
    this.close()
    if (isHere && reply.hasData) _showGain(reply)
    else G.toast('签到成功')
  }
}

function _showGain(reply: Reply): void {
  // Data that can't be read as a model still gets a dialog: the empty model counts as day 0 and
  // shows +0 points and a dash for the days.
  const gain = reply.one(HomeSignDataModel) ?? new HomeSignDataModel()
  // Day 6 still gets the points dialog; day 7 gets the server's message as a toast and the web
  // page.
  if ((gain.continueDays ?? 0) < PRIZE_DAY) return void showDialog(<HSignIntegralAlertView gain={gain} />)
  G.toast(reply.msg)
  HomeRecommendMenuActUtil.openUserSign()
}

function HomeSignAlertContentView(props: object) {
  const state = useViewState(SignState, props)
  return (
    <section className={styles.sign} aria-label="每日签到">
      <CusImgCacheView
        url={StartUpAppCached.launch?.signImageUrl}
        w={Infinity}
        h={Infinity}
        fit="fill"
        defImagePath={Res.png('sign_bg')}
        customPlaceholder={null}
      />
      <button type="button" className={styles.close} onClick={() => state.close()}>
        <img src={Res.png('sign_close_btn')} alt="关闭" />
      </button>
      <button type="button" className={styles.submit} onClick={() => void state.sign()}>
        <img src={Res.png('sign_btn')} alt="立即签到" />
      </button>
    </section>
  )
}

class PointsState extends ViewState {
  initState() {
    this.after(POINTS_MS, () => this.close())
  }
}

function HSignIntegralAlertView({ gain }: { gain: HomeSignDataModel }) {
  // The state is used only for its timer, which closes the dialog after three seconds, as it has
  // no button of its own.
  useViewState(PointsState, {})
  return (
    <section
      className={styles.points}
      style={{ backgroundImage: `url(${Res.png('home_sign_Integral_bg')})` }}
    >
      <p className={styles.score}>
        <small>+</small>
        {Math.trunc(gain.score ?? 0)}
        {gain.scoreUnit}
      </p>
      <h2>签到成功</h2>
      <p className={styles.days}>本周已累计签到{gain.continueDays ?? '-'}天</p>
      <p className={styles.prize}>连续签到7天额外神秘大奖等你拿</p>
    </section>
  )
}
