import { serverNow } from '@/platform/clock'
import { ViewState } from '@/platform/view_state'
import { TimeTool } from '@/utils/text/time_tool'

export interface CountdownProps {
  /** Read once: a running countdown keeps its time. */
  startTime?: string
  /** Told at the start time itself. */
  onEnd?: () => void
}

const _twoDigits = (value: number) => String(value).padStart(2, '0')

export class LiRoomTimeState extends ViewState<CountdownProps> {
  private readonly _start = TimeTool.tryParse(this.props.startTime)?.getTime() ?? 0
  readonly isCounting = this._msLeft >= 1000

  /** By the clock: timers sleep in a hidden tab. */
  private get _msLeft(): number {
    return Math.max(0, this._start - serverNow())
  }

  /** Days, hours, minutes and seconds. */
  get figures(): string[] {
    const seconds = Math.floor(this._msLeft / 1000)
    const minutes = Math.floor(seconds / 60)
    const hours = Math.floor(minutes / 60)
    return [
      String(Math.floor(hours / 24)),
      String(hours % 24),
      _twoDigits(minutes % 60),
      _twoDigits(seconds % 60),
    ]
  }

  initState() {
    if (this._msLeft > 0) this._tick()
  }

  private _tick(): void {
    const left = this._msLeft
    this.setState()
    if (left > 0) this.after((left % 1000) + 1, () => this._tick())
    else this.props.onEnd?.()
  }
}
