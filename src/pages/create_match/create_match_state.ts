/*
 * Keeps the match being created and the steps that fill and send it. Values from args seed it,
 * pickers and typed text add to it through edit, and create sends it once the required fields are
 * there. Both team pickers share one loaded list of the user's teams and refuse the team already
 * on the other side. A cancelled pick leaves the match unchanged.
 */
import { pickCity, pickDate, pickOne } from '@/components/pickers/pickers'
import { CreateMatchModel } from '@/models/match/create_match_model'
import type { TeamModel } from '@/models/team/team_model'
import { whileHere } from '@/platform/navigator'
import { RequestTool } from '@/request/request_tool'
import type { MatCreatePageRouter } from '@/routes/entity/match_routers'
import { createMatch } from '@/service/create_match'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { trimTexts } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'

const MANAGED = 0
/** Players per side: 3 to 15. */
const RULES = Array.from({ length: 13 }, (_, at) => at + 3)
const REQUIRED = [
  'sportType',
  'rule',
  'homeTeamID',
  'homeTeamName',
  'awayTeamID',
  'awayTeamName',
  'date',
  'title',
  'stadium',
  'cityID',
  'cityName',
] as const

export class CreateMatchState extends BasicUmengState<{ args: MatCreatePageRouter }> {
  readonly match = CreateMatchModel.of({
    sportType: this.props.args.sportType,
    homeTeamID: this.props.args.homeTeamID,
    homeTeamName: this.props.args.homeTeamName,
  })
  /**
   * Decided once at the start, from args alone, so a home team picked later does not lock its row.
   * It has to stand after match, which it reads.
   */
  readonly hasFixedHome = this.match.isFilled(['homeTeamID', 'homeTeamName'])
  private _teams?: Promise<TeamModel[]>
  /** Cities of two provinces can share a name. */
  private _place?: string

  getName() {
    return 'CreateMatchView'
  }

  edit(changes: Partial<CreateMatchModel>): void {
    this.setState(() => Object.assign(this.match, changes))
  }

  async pickRule(): Promise<void> {
    const selected = (players: number) => players === this.match.rule
    const rule = await pickOne({ title: '赛制选择', items: RULES, selected })
    if (rule !== undefined) this.edit({ rule })
  }

  async pickArea(): Promise<void> {
    const picked = await pickCity({ title: '地区选择', place: this._place })
    if (!picked) return
    const { province, city } = picked
    this._place = `${province.name} ${city.name}`
    this.edit({ cityID: Number(city.id), cityName: city.name })
  }

  async pickTime(): Promise<void> {
    // The limit is the start of the day, so an hour already past today can still be picked.
    const time = await pickDate({ min: TimeTool.startOfToday(), precision: 'minute' })
    if (time) this.edit({ date: TimeTool.dateToString(time) })
  }

  async pickHome(): Promise<void> {
    const team = await this._pickTeam('主队选择', this.match.homeTeamID, this.match.awayTeamID)
    if (team) this.edit({ homeTeamID: team.teamID, homeTeamName: team.teamName })
  }

  async pickAway(): Promise<void> {
    const team = await this._pickTeam('客队选择', this.match.awayTeamID, this.match.homeTeamID)
    if (team) this.edit({ awayTeamID: team.teamID, awayTeamName: team.teamName })
  }

  async create(): Promise<void> {
    if (!this.match.isFilled(REQUIRED)) return G.toast('表单未填写完整')
    trimTexts(this.match)
    const failure = '比赛创建失败'
    // No overlay, since the page shows the sending itself. Without a reply the run has failed, and
    // the form stays.
    const reply = await this.run(() => createMatch(this.match), { failure, overlay: false })
    if (!reply) return
    // A reply with another status is a refusal; the form stays open for another try.
    const isCreated = reply.status === 1
    G.toast(isCreated ? '比赛创建成功' : failure)
    if (isCreated) this.close(true)
  }

  private async _pickTeam(title: string, current?: number, other?: number): Promise<TeamModel | undefined> {
    const load = this.run(() => this._loadTeams(), { failure: '球队加载失败', key: 'teams' })
    const items = await whileHere(load)
    if (!items) return undefined
    if (items.length === 0) return void G.toast('你还没有管理的球队')
    const label = ({ teamName }: TeamModel) => teamName
    const selected = ({ teamID }: TeamModel) => teamID === current
    const team = await pickOne({ title, items, label, selected })
    // A cancelled pick, undefined, is passed on without a toast.
    if (!team || team.teamID !== other) return team
    return void G.toast('主队与客队不能选择同一支队伍')
  }

  /** Once, unless it fails. */
  private _loadTeams(): Promise<TeamModel[]> {
    const { sportType } = this.props.args
    // The promise is kept, not the list, so a second pick during loading joins the same request.
    this._teams ??= new RequestTool().team
      .getMineTeam({ page: 0, sportType, teamType: MANAGED })
      .catch((error) => {
        // Forgotten on failure so that the next pick asks again; the error is rethrown so that run
        // can report it.
        this._teams = undefined
        throw error
      })
    return this._teams
  }
}
