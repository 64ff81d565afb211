import { SportType } from '@/common/sport_type'
import { Loader } from '@/components/lists/loader'
import { FormationView } from '@/components/pickers/formation_view'
import type { TeamDetailLineUpDataModel, TeamDetailLineUpPlayerModel } from '@/models/team/team_line_up'
import { RequestTool } from '@/request/request_tool'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { FOOTBALL_RULES, formationsOf, slotsOf } from './formations'

export interface SquadProps {
  args: TeamDetailsPageRouter
}

const BASKETBALL_RULES = [
  { label: '3人制', value: 3 },
  { label: '5人制', value: 5 },
]

const _ratio = (value: number) => Number(Math.min(1, Math.max(0, value)).toFixed(4))

/** A team's line-up for each way it plays. Only managers change it. */
export class SquadState extends BasicUmengState<SquadProps> {
  readonly isFootball = this.props.args.sportType === SportType.football
  readonly isEditable = this.props.args.isManager === true
  readonly rules = this.isFootball ? FOOTBALL_RULES : BASKETBALL_RULES
  people = this._peopleOf(this.props.args.matchRules)
  /** Football's only. */
  formation = this._formationOf(this.props.args.lineup)
  /** In the order in which they were placed. Each is a record of the loaded list. */
  placed: TeamDetailLineUpPlayerModel[] = []
  selectedSlot?: string
  /** Widths as they are drawn, in any unit. */
  pitch = { width: 700, marker: 96 }

  /** As last loaded, for a rule or formation whose line-up comes without them. */
  private _players: TeamDetailLineUpPlayerModel[] = []

  /** Everyone in the team. Until it is there, there is nothing that could be saved. */
  readonly loader = this.part(
    new Loader<TeamDetailLineUpDataModel>({
      request: async () => {
        const saved = await new RequestTool().team.teamLineUp(this._key)
        if (saved.lineUp.length === 0) saved.lineUp = this._offPitch()
        return saved
      },
      isEmpty: ({ lineUp }) => lineUp.length === 0,
      isEdited: this.isEditable ? 'team' : undefined,
      onLoaded: ({ shirtNo, lineUp }) => {
        this._players = lineUp
        this.formation = this._formationOf(shirtNo)
        this.placed = lineUp.filter(({ inTheField }) => inTheField)
      },
    }),
  )

  getName() {
    return 'TeamSquadSetView'
  }

  get formations(): string[] {
    return this.isFootball ? formationsOf(this.people) : []
  }

  private _peopleOf(people: number | undefined): number {
    const usual = this.isFootball ? 7 : 5
    return this.rules.some(({ value }) => value === people) ? (people ?? usual) : usual
  }

  /** The wanted formation, or else the current one, if so many players can take it. */
  private _formationOf(wanted: string | undefined): string {
    const { formations } = this
    return [wanted, this.formation].find((one) => one && formations.includes(one)) ?? formations[0] ?? ''
  }

  private _offPitch(): TeamDetailLineUpPlayerModel[] {
    for (const player of this._players) player.inTheField = false
    return this._players
  }

  private get _key() {
    const { sportType, teamID, competitionID, seasonID } = this.props.args
    return {
      sportType,
      teamID,
      MatchesPeople: this.people,
      MatchesPeopleRule: this.isFootball ? this.formation : `${this.people}人制`,
      ...(!this.isFootball && { competitionID, seasonID }),
    }
  }

  /** Also puts what has been moved since back in its saved place. */
  async reset(): Promise<void> {
    this.placed = []
    await this.loader.reload()
  }

  getPlayer(slot: string): TeamDetailLineUpPlayerModel | undefined {
    return this.placed.find(({ position }) => position === slot)
  }

  updateSelect(slot?: string): void {
    if (!this.isEditable || slot === this.selectedSlot) return
    this.setState(() => {
      this.selectedSlot = slot
    })
  }

  /** Into the selected slot, or off the pitch. */
  selectPlayer(player: TeamDetailLineUpPlayerModel): void {
    if (!this.isEditable) return
    const { selectedSlot: slot, placed } = this
    const occupant = slot && this.getPlayer(slot)
    const leaves = slot === undefined || occupant === player
    if (leaves && !placed.includes(player)) return void G.toast('请先点选场上的位置')
    if (leaves) {
      this.placed = placed.filter((one) => one !== player)
      player.position = undefined
    } else {
      const at = occupant ? placed.indexOf(occupant) : placed.length
      this.placed = placed.toSpliced(at, 1, ...(placed.includes(player) ? [] : [player]))
      player.position = slot
      if (this.isFootball) {
        player.posX = occupant ? occupant.posX : undefined
        player.posY = occupant ? occupant.posY : undefined
      }
    }
    this.setState()
  }

  /** To fractions of the way that a marker can go. */
  move(player: TeamDetailLineUpPlayerModel, x: number, y: number): void {
    this.setState(() => {
      player.posX = _ratio(x)
      player.posY = _ratio(y)
    })
  }

  async choosePeople(): Promise<void> {
    const people = await FormationView.show({ title: '请选择人制', items: this.rules, selected: this.people })
    if (people === undefined || people === this.people) return
    this.people = people
    this.formation = this._formationOf(undefined)
    this.selectedSlot = undefined
    await this.reset()
  }

  async chooseFormation(): Promise<void> {
    const items = this.formations.map((text) => ({ label: text, value: text }))
    const formation = await FormationView.show({ title: '请选择阵型', items, selected: this.formation })
    if (formation === undefined || formation === this.formation) return
    this.formation = formation
    this.selectedSlot = undefined
    await this.reset()
  }

  async makeDefault(): Promise<void> {
    const { sportType, teamID } = this.props.args
    const send = () =>
      new RequestTool().team.saveTeamDefaultLineUp({
        matchRules: this.people,
        sportType,
        teamID,
        lineUp: this.isFootball ? this.formation : undefined,
      })
    const reply = await this.run(send, { failure: '默认阵容设置失败' })
    if (reply) G.toast(reply.ok ? '默认阵容设置成功' : (reply.msg ?? '默认阵容设置失败'))
  }

  async save(): Promise<void> {
    // What hasn't been loaded would replace the saved line-up with an empty one.
    if (!this.loader.value) return G.toast('阵容尚未加载完成')
    if (this.isFootball) this._settle()
    const send = () => new RequestTool().team.saveTeamLineUp({ ...this._key, lineUps: this.placed })
    const reply = await this.run(send, { failure: '保存失败' })
    if (reply) G.toast(reply.ok ? '保存成功' : (reply.msg ?? '保存失败'))
  }

  /** Gives those who stand in a slot's own place the fractions of that place. */
  private _settle(): void {
    const { width, marker } = this.pitch
    for (const { label, centre, top } of slotsOf(this.formation)) {
      const player = this.getPlayer(label)
      if (!player || (player.posX !== undefined && player.posY !== undefined)) continue
      player.posX = _ratio((width * centre - marker / 2) / (width - marker))
      player.posY = top
    }
  }
}
