/*
 * Holds the choices behind the poster: three figures, a photo and its turning. They are checked,
 * the poster's element is captured as a PNG and written to a file, and the result page opens with
 * the file's path. Apart from the turning, the choices live in the route's argument, which is
 * changed in place.
 */
import { capturePng } from '@/components/poster/capture_png'
import { writePosterFile } from '@/components/poster/share_picture'
import type { BkbPlayerModel } from '@/models/match/bkb_player_model'
import { whileHere } from '@/platform/navigator'
import type { PlayerDataCusViewActionModel } from '@/routes/entity/match_routers'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { liveLine, type PlayerDataProps } from '../player_data'

const FIGURES_ON_POSTER = 3
const FAILED = '海报生成失败'

function _entriesOf(player: BkbPlayerModel | undefined): PlayerDataCusViewActionModel[] {
  // The share of shots made is cut, not rounded: 7 of 15 gives 46.67 and shows 46%. With no shots
  // there is nothing to divide by, and the entry shows a dash.
  const { shots = 0, shootNum = 0 } = player ?? {}
  return Object.entries({
    得分: player?.score,
    篮板: player?.totalBoards,
    助攻: player?.assists,
    抢断: player?.steals,
    盖帽: player?.blocks,
    命中率: shots > 0 ? `${Math.trunc((shootNum * 100) / shots)}%` : undefined,
    三分球: player?.threeShotNum,
    效率: player?.efficiency ?? 0,
  }).map(([label, value]) => ({ label, value: String(value ?? '-') }))
}

/** The poster maker. What the user chooses goes into the route's argument, which the poster reads. */
export class PlayerDataCusViewState extends BasicUmengState<PlayerDataProps> {
  /**
   * Object.assign changes the route's argument itself and returns it. It must come before entries,
   * since fields are set in the order they are written.
   */
  readonly router = Object.assign(this.props.args, liveLine(this.props.args))
  readonly entries = _entriesOf(this.router.player)
  /**
   * Filled by React once the preview is mounted, and null until then.
   */
  readonly poster: { current: HTMLDivElement | null } = { current: null }
  /** Clockwise. */
  quarterTurns = 0

  getName() {
    return 'PlayerDataCusView'
  }

  initState() {
    // The first three entries start out chosen, so their order in _entriesOf decides the default
    // poster.
    this._choose(this.entries.slice(0, FIGURES_ON_POSTER))
  }

  toggle(entry: PlayerDataCusViewActionModel): void {
    const chosen = this.router.chosenStats
    // Entries are compared by identity. Removing one closes the gap, and a new one goes to the
    // end, so later figures move up a slot.
    if (chosen.includes(entry)) this._choose(chosen.filter((one) => one !== entry))
    else if (chosen.length < FIGURES_ON_POSTER) this._choose([...chosen, entry])
    else G.toast('最多只能添加三项')
  }

  async pickPhoto(): Promise<void> {
    const photo = (await FileTool.chooseImage())?.[0]
    this.setState(() => {
      // When no picture comes back, the earlier photo stays.
      this.router.photo = photo ?? this.router.photo
    })
  }

  rotate(): void {
    // The count is never wrapped at four; the poster derives both the angle and the sideways
    // layout from it.
    this.setState(() => this.quarterTurns++)
  }

  async create(): Promise<void> {
    if (this.router.chosenStats.length < FIGURES_ON_POSTER) return G.toast('请选择三项数据再生成海报')
    const path = await whileHere(this.run(() => this._capture(), { failure: FAILED }))
    // Without a path nothing opens, and the choices stay as they were.
    if (!path) return
    this.router.poster = path
    G.pushNamed('/playerDataCustomResultView', this.router)
  }

  private async _capture(): Promise<string | undefined> {
    // Either a missing element or an empty capture ends in undefined, so no file is written.
    const png = this.poster.current && (await capturePng(this.poster.current, FAILED))
    return png ? writePosterFile(png) : undefined
  }

  private _choose(entries: PlayerDataCusViewActionModel[]): void {
    this.setState(() => {
      this.router.chosenStats = entries
    })
  }
}
