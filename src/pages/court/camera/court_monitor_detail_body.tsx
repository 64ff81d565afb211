/*
 * Draws the camera page: player, day and live controls, timeline, and the panel where a clip is
 * marked, previewed and bought. One `CourtMonitorDetailState` holds everything shown, and taps
 * call it or its `clip`. The pickers at the end turn a choice into a day index or a moment in
 * milliseconds and leave it to the state to accept or refuse it. While a purchase runs, all
 * controls below the player are inert, so the clip cannot change under its order.
 */
import type { ReactNode } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { pickColumns, pickDate } from '@/components/pickers/pickers'
import { MineOrderView } from '@/pages/order/mine_order_view'
import { cx } from '@/platform/class_names'
import { useListen } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import type { CourtMonitorDetailRouter } from '@/routes/entity/court_routers'
import { PlayerScreenView } from '@/txplayer/player_screen_view'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './court_monitor_detail.module.css'
import { CourtMonitorDetailState } from './court_monitor_state'
import { CourtMonitorTimeView } from './timeline'

type Props = { state: CourtMonitorDetailState }

export default function CourtMonitorDetail(props: { args: CourtMonitorDetailRouter }) {
  const state = useViewState(CourtMonitorDetailState, props)
  const { camera, day, dayIndex, clip } = state
  // Until the day's recordings are there, every moment would be refused.
  const isLoading = state.isRunning(day)
  // Without an argument this asks about the purchase, whereas the line above asks about the
  // loading of one day.
  const isBuying = state.isRunning()
  // The list runs from the newest day to the oldest, so `dayIndex + 1` is the day before. At
  // either end `days[to]` is undefined and the arrow is disabled; from index 0, for example, the
  // later day would be -1.
  const arrow = (to: number, label: string) => (
    <button
      type="button"
      className={styles.arrow}
      aria-label={label}
      disabled={!state.days[to]}
      onClick={() => state.selectDay(to)}
    />
  )
  // The title bar gives way to the player in landscape.
  return (
    <>
      {!state.uiState.isLandscape && (
        <AppNavBar
          title={props.args.stadiumDetails?.stadium?.name ?? ''}
          titleColor="#fff"
          bgColor="var(--theme)"
          brightness="dark"
        />
      )}
      <main className={styles.page}>
        <div className={styles.player}>
          {state.isPlayerShown && <PlayerScreenView player={state.player} />}
        </div>
        <div className={styles.info} inert={isBuying}>
          <h2 className="ellipsis">{camera.deviceName}</h2>
          {camera.deviceStatus === 0 && <span className={styles.online}>在线</span>}
          <Choice isOn={state.isLive} onTap={() => state.toggleLive()}>
            实时监控
          </Choice>
          <Box label="选择日期" text={day.date} onTap={() => void _pickDay(state)} />
        </div>
        <div className={styles.timeline} inert={isBuying}>
          {arrow(dayIndex + 1, '前一天')}
          <CourtMonitorTimeView state={state} />
          {arrow(dayIndex - 1, '后一天')}
        </div>
        <section className={styles.clip} inert={isBuying}>
          <Position state={state} />
          <div className={styles.marks}>
            <Choice isOn={!!day.cutStartTime} onTap={() => clip.markStart()}>
              设为开始
            </Choice>
            <Choice isOn={!!day.cutEndTime} onTap={() => clip.markEnd()}>
              设为结束
            </Choice>
          </div>
          <div className={styles.bounds}>
            <div>
              <p>
                起始时间：
                <Box
                  label="起始时间"
                  text={day.cutStartTime}
                  disabled={isLoading}
                  onTap={() => void _pickStart(state)}
                />
              </p>
              <p>
                结束时间：
                <Box
                  label="结束时间"
                  text={day.cutEndTime}
                  disabled={isLoading}
                  onTap={() => void _pickEnd(state)}
                />
              </p>
            </div>
            <CusIconBtn
              icon={Res.png('court_monitoring_play')}
              iconSize={54}
              arrange="vertical"
              text="预览"
              onTap={() => clip.preview()}
            />
          </div>
          <p>视频时长：{day.videoTotalTime}</p>
          <p>合成费用：{day.payTicket}</p>
          <Button size="large" className={styles.pay} onClick={() => void clip.payAndDownload()}>
            支付，并下载高清原视频
          </Button>
          <button
            type="button"
            className={styles.history}
            onClick={() => G.requireSignIn() && MineOrderView.push()}
          >
            查看我的历史订单
          </button>
          <p className={styles.notice}>
            * 支付完成后即可离开，视频转码完成后会通知您到订单列表中下载该视频，此过程需要等待。
            <br />* 如果转码失败，所支付的球票会原路返回。
          </p>
        </section>
      </main>
    </>
  )
}

function Choice({ isOn, onTap, children }: { isOn: boolean; onTap: () => void; children: ReactNode }) {
  return (
    <button
      type="button"
      className={cx(styles.choice, isOn && styles.on)}
      aria-pressed={isOn}
      onClick={onTap}
    >
      {children}
    </button>
  )
}

interface BoxProps {
  label: string
  text?: string
  disabled?: boolean
  onTap: () => void
}

/**
 * An `aria-label` replaces the button's content for screen readers, so the current value is
 * repeated in it.
 */
function Box({ label, text, disabled, onTap }: BoxProps) {
  return (
    <button
      type="button"
      className={styles.box}
      aria-label={`${label} ${text ?? ''}`}
      disabled={disabled}
      onClick={onTap}
    >
      <span>{text}</span>
      <img src={Res.png('ic_more_down')} alt="" />
    </button>
  )
}

/**
 * Listens to the position by itself, so a moving position redraws this one line and not the whole
 * page.
 */
function Position({ state }: Props) {
  useListen(state.position)
  return <p>当前播放位置：{state.day.currentPlayPosition}</p>
}

async function _pickDay(state: CourtMonitorDetailState): Promise<void> {
  const { days, openedAt, day } = state
  // The last entry of the list is the oldest day, which sets the earliest date on offer.
  const picked = await pickDate({
    initial: TimeTool.tryParse(day.date),
    min: TimeTool.tryParse(days.at(-1)?.date),
    max: openedAt,
  })
  // Days are matched by their date text, so the time of day in the picked value does not matter. A
  // dismissed picker changes nothing.
  if (picked) state.selectDay(days.findIndex(({ date }) => date === TimeTool.formatYYYYMMDD(picked)))
}

/**
 * One function for each of hours, minutes and seconds. A row's value equals its index, and 7 in
 * the second column reads "07分".
 */
const TIME_COLUMNS = [24, 60, 60].map((count, at) => () => {
  const rows = Array.from({ length: count }, (_, value) => value)
  return rows.map((value) => ({ value, label: String(value).padStart(2, '0') + '时分秒'[at] }))
})

/** A moment on the day of the initial one. */
async function _pickTime(title: string, from: string): Promise<number | undefined> {
  // A text that cannot be parsed falls back to the present moment, and then the picked time falls
  // on today.
  const initial = TimeTool.tryParse(from) ?? new Date()
  const parts = [initial.getHours(), initial.getMinutes(), initial.getSeconds()]
  const picked = await pickColumns({ title, columns: TIME_COLUMNS, initial: parts })
  // A dismissed picker passes its undefined through. Otherwise `setHours` works on a copy and
  // answers milliseconds: 7, 0 and 10 give 07:00:10 on the initial day, with the part second
  // cleared.
  return picked && new Date(initial).setHours(picked[0], picked[1], picked[2], 0)
}

async function _pickStart({ day, clip }: CourtMonitorDetailState): Promise<void> {
  // `||` and not `??`, because an unset bound is an empty string. The picker then opens at the
  // day's midnight.
  const time = await _pickTime('起始时间', day.cutStartTime || `${day.date} 00:00:00`)
  if (time !== undefined) clip.updateStartTime(time)
}

async function _pickEnd({ day, clip }: CourtMonitorDetailState): Promise<void> {
  // The present clock time set on the chosen day. It serves only when neither bound exists;
  // otherwise the picker opens at the end or, failing that, at the start, close to where the end
  // must lie.
  const now = `${day.date} ${TimeTool.formatData(new Date(), 'HH:mm:ss')}`
  const time = await _pickTime('结束时间', day.cutEndTime || day.cutStartTime || now)
  if (time !== undefined) clip.updateEndTime(time)
}
