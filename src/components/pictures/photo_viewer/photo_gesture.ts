import { ChangeNotifier } from '@/platform/notifier'
import { DOUBLE_TAP_MS } from '@/platform/one_at_a_time'

/** A finger, in pixels from the page's top left corner. */
export interface Finger {
  id: number
  x: number
  y: number
  time: number
}

type Point = Pick<Finger, 'x' | 'y'>

/** The page, and where its picture lies in it while not zoomed. */
export interface PhotoLayout {
  width: number
  height: number
  pictureTop: number
  pictureHeight: number
  /** Of a centred picture that is narrower than the page. */
  pictureWidth?: number
}

interface Zoom extends Point {
  scale: number
}

export interface PhotoPager {
  layout(): PhotoLayout
  /** Whether there is a photo before (-1) or after (1) this one. */
  canTurn(step: number): boolean
  turn(step: number): void
  onTap(): void
}

const AT_REST: Zoom = { scale: 1, x: 0, y: 0 }
const DOUBLE_TAP_SCALE = 3
const DOUBLE_TAP_REACH = 60
const TAP_MS = 500
const SLOP = 10
/** Pixels a millisecond. */
const FLICK_SPEED = 0.35
const GLIDE_MS = 220
/** A finger that has rested this long before it lifts throws nothing. */
const REST_MS = 100

const _clamp = (value: number, low: number, high: number) => Math.min(Math.max(value, low), high)
const _distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y)
const _middle = (a: Point, b: Point) => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 })

/** No gap at an edge where the picture is larger than the page; centred where it is smaller. */
function _inside({ scale, x, y }: Zoom, layout: PhotoLayout): Zoom {
  const { width, height, pictureTop, pictureHeight, pictureWidth = width } = layout
  const along = (shift: number, page: number, start: number, length: number) => {
    const spare = page - length * scale
    return (spare >= 0 ? spare / 2 : _clamp(shift + start * scale, spare, 0)) - start * scale
  }
  return {
    scale,
    x: along(x, width, (width - pictureWidth) / 2, pictureWidth),
    y: along(y, height, pictureTop, pictureHeight),
  }
}

/** Zooms so that what was under `from` comes to lie under `to`. */
function _zoomed(zoom: Zoom, wanted: number, from: Point, to: Point, layout: PhotoLayout): Zoom {
  const { width, height, pictureWidth, pictureHeight } = layout
  const covering = Math.max(width / (pictureWidth || width), height / (pictureHeight || height))
  const scale = _clamp(wanted, 1, 3 * covering)
  const growth = scale / zoom.scale
  return _inside(
    { scale, x: to.x - (from.x - zoom.x) * growth, y: to.y - (from.y - zoom.y) * growth },
    layout,
  )
}

/** Turns fingers into taps, zoom, panning and paging. */
export class PhotoGesture extends ChangeNotifier {
  zoom = AT_REST
  /** How far the pages are pulled aside. */
  pull = 0
  /** While true the picture sticks to the fingers; otherwise it glides. */
  isHeld = false

  private readonly _fingers = new Map<number, Finger>()
  private _kind: 'tap' | 'doubleTap' | 'sideways' | 'upright' | 'pinch' = 'tap'
  private _speed: Point = { x: 0, y: 0 }
  private _lastTap?: Finger
  private _tapTimer?: ReturnType<typeof setTimeout>

  constructor(private readonly _pager: PhotoPager) {
    super()
  }

  down(finger: Finger): void {
    const tap = this._lastTap
    this.forgetTap()
    this._fingers.set(finger.id, finger)
    this._speed = { x: 0, y: 0 }
    if (this._fingers.size > 1) {
      this._kind = 'pinch'
      this.pull = 0
    } else if (tap && _distance(tap, finger) < DOUBLE_TAP_REACH) {
      this._kind = 'doubleTap'
      const scale = this.zoom.scale > 1 ? 1 : DOUBLE_TAP_SCALE
      this.zoom = _zoomed(this.zoom, scale, finger, finger, this._pager.layout())
    } else {
      this._kind = 'tap'
    }
    this.notifyListeners()
  }

  move(finger: Finger): void {
    const before = this._fingers.get(finger.id)
    if (!before || this._kind === 'doubleTap') return
    const [dx, dy] = [finger.x - before.x, finger.y - before.y]
    if (this._kind === 'tap') {
      if (_distance(before, finger) < SLOP) return
      this._kind = Math.abs(dx) > Math.abs(dy) ? 'sideways' : 'upright'
    }
    this._fingers.set(finger.id, finger)
    const other = [...this._fingers.values()].find(({ id }) => id !== finger.id)
    const layout = this._pager.layout()
    if (other) {
      const scale = (this.zoom.scale * _distance(finger, other)) / (_distance(before, other) || 1)
      this.zoom = _zoomed(this.zoom, scale, _middle(before, other), _middle(finger, other), layout)
    } else {
      const elapsed = Math.max(finger.time - before.time, 8)
      this._speed = { x: dx / elapsed, y: dy / elapsed }
      const x = this.zoom.x + this.pull + dx
      this.zoom = _inside({ ...this.zoom, x, y: this.zoom.y + dy }, layout)
      // What the picture can't follow pulls at the pages.
      if (this._kind === 'sideways') this.pull = x - this.zoom.x
    }
    this.isHeld = true
    this.notifyListeners()
  }

  up({ id, time }: Finger): void {
    const last = this._fingers.get(id)
    if (!last) return
    this._fingers.delete(id)
    if (this._fingers.size > 0) return
    if (this._kind === 'tap' && time - last.time < TAP_MS) {
      this._lastTap = last
      this._tapTimer = setTimeout(() => {
        this.forgetTap()
        this._pager.onTap()
      }, DOUBLE_TAP_MS)
    } else if (this._kind === 'sideways' || this._kind === 'upright') {
      this._throw(time - last.time < REST_MS ? this._speed : { x: 0, y: 0 })
    }
    this.cancel()
  }

  /** For a mouse wheel. A factor of 1 only fits the zoom to a picture that has changed. */
  zoomBy(factor: number, around: Point = AT_REST): void {
    this.zoom = _zoomed(this.zoom, this.zoom.scale * factor, around, around, this._pager.layout())
    this.notifyListeners()
  }

  /** The system has taken the fingers away. */
  cancel(): void {
    this._fingers.clear()
    this.pull = 0
    this.isHeld = false
    this.notifyListeners()
  }

  forgetTap(): void {
    clearTimeout(this._tapTimer)
    this._lastTap = undefined
  }

  private _throw(speed: Point): void {
    const layout = this._pager.layout()
    const step = -Math.sign(this.pull)
    const onward = -speed.x * step
    const isFarEnough =
      onward > FLICK_SPEED || (onward > -FLICK_SPEED && Math.abs(this.pull) > layout.width / 3)
    if (isFarEnough && this._pager.canTurn(step)) {
      this.zoom = AT_REST
      this._pager.turn(step)
    } else {
      const { scale, x, y } = this.zoom
      this.zoom = _inside({ scale, x: x + speed.x * GLIDE_MS, y: y + speed.y * GLIDE_MS }, layout)
    }
  }
}
