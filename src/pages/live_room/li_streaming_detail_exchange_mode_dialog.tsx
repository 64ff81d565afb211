/*
 * Shows a sheet with two viewing modes and hands the picked one to the caller. The caller says
 * which mode is in use, so a tap on it can be told from a real change.
 */
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { showSheet } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import { Res } from '@/utils/look/res'
import styles from './mode/exchange_mode.module.css'

export enum ExchangeModeType {
  liveDetail,
  matchDetail,
}

interface Props {
  current: ExchangeModeType
  /** Told only of the other mode. */
  onChoose: (mode: ExchangeModeType) => void
}

const CHOICES = [
  { title: '直播间模式', imgName: 'live_room_mode', mode: ExchangeModeType.liveDetail },
  { title: '比赛详情模式', imgName: 'match_detail_mode', mode: ExchangeModeType.matchDetail },
]

export function LiStreamingDetailExchangeModeDialog({ current, onChoose }: Props) {
  const close = useClose()
  const didSelectItem = (mode: ExchangeModeType) => {
    // A tap on the mode in use changes nothing, and the sheet stays open.
    if (mode === current) return
    // The sheet closes before the callback runs, because the callback may replace the page that
    // lies beneath it.
    close()
    onChoose(mode)
  }
  return (
    <SheetFrame aria-label="观看样式" className={styles.sheet}>
      <header>
        <button type="button" onClick={() => close()}>
          <img src={Res.png('live_exchange_mode_pick_up')} alt="收起" />
        </button>
        <h2>观看样式</h2>
      </header>
      <div className={styles.choices}>
        {CHOICES.map(({ title, imgName, mode }) => (
          <button
            key={mode}
            type="button"
            aria-pressed={mode === current}
            onClick={() => didSelectItem(mode)}
          >
            <img src={Res.png(imgName)} alt="" />
            {title}
          </button>
        ))}
      </div>
    </SheetFrame>
  )
}

// Returns nothing to wait for: the choice reaches the caller through onChoose alone, and closing
// the sheet by its button reports nothing.
LiStreamingDetailExchangeModeDialog.show = (onChoose: Props['onChoose'], current: ExchangeModeType): void =>
  void showSheet(<LiStreamingDetailExchangeModeDialog current={current} onChoose={onChoose} />)
