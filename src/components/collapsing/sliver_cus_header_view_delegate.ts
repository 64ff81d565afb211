export interface CollapseOptions {
  /** The header fades as it leaves; true by default. */
  floorOpacity?: boolean
  /** The share of the way, up to 1, after which the top bar is opaque. */
  topOpacityDist?: number
}

/** How a header and the bar over it look at a scroll offset. Both heights include the status bar. */
export class SliverCusHeaderViewDelegate {
  constructor(
    private readonly _height: number,
    private readonly _barHeight: number,
    private readonly _options: CollapseOptions = {},
  ) {}

  /** 1 or more once the top bar is opaque. */
  progress(offset: number): number {
    const { topOpacityDist = 1 } = this._options
    const share = topOpacityDist < 0 ? 0.1 : Math.min(topOpacityDist, 1)
    return offset <= 0 ? 0 : offset / ((this._height - this._barHeight) * share)
  }

  opacity(offset: number): number {
    if (this._options.floorOpacity === false || offset <= 0) return 1
    return Math.max(0, 1 - offset / (this._height + this._barHeight))
  }
}
