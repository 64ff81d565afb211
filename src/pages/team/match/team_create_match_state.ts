/*
 * Holds the match being created or edited and carries it from the route's arguments to the server.
 * The form's values live in one CreateMatchModel, which _start fills and edit then changes for
 * typed rows and pickers alike. At the end save checks it, trims it, sends it and closes the
 * screen on success. The sport and isNew are fixed at construction and choose the fields asked for
 * and the request sent.
 */
import { MatchStatusType, MatStateType } from '@/common/match_status'
import { pickShirt } from '@/components/pickers/pick_shirt'
import { pickDate, pickOne } from '@/components/pickers/pickers'
import { CreateMatchModel } from '@/models/match/create_match_model'
import { RequestTool } from '@/request/request_tool'
import type { MatCreatePageRouter } from '@/routes/entity/match_routers'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { createMatch } from '@/service/create_match'
import { G } from '@/utils/g'
import { SportTool } from '@/utils/sport/sport_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { trimTexts } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'

const RED = 2
const SKY_BLUE = 3
const DATE_FORMAT = 'yyyy-MM-dd HH:mm'

/**
 * rule and winOutCount are left out because a match needs only one of them; save adds the one that
 * the sport uses.
 */
const REQUIRED = [
  'sportType',
  'homeTeamID',
  'homeTeamName',
  'awayTeamName',
  'date',
  'title',
  'stadium',
  'homeColor',
  'awayColor',
] as const

export class TeamCreateMatchState extends BasicUmengState<{ args: MatCreatePageRouter }> {
  readonly sportType = this.props.args.sportType
  readonly isNew = this.props.args.isNew === true
  /** Others are played for a number of won games. */
  readonly hasRule = SportTool.isFootOrBasket(this.sportType)
  private readonly _rules = SportTool.getMatchPeoples(this.sportType ?? -1)
  /** Only a match with an id can be edited. */
  private readonly _edited = !this.isNew && this.props.args.match?.matchID ? this.props.args.match : undefined
  /**
   * Has to stay below the other fields: initializers run in the order of declaration, and _start
   * reads hasRule, _rules and _edited.
   */
  readonly match = this._start()

  getName() {
    return 'TeamCreateMatchView'
  }

  get canChangeOpponent(): boolean {
    if (!this._edited) return true
    const state = MatchStatusType.getMatchStatus(this.sportType, this._edited.status)
    return state === MatStateType.noStart || state === MatStateType.postponed
  }

  ruleName(players = this.match.rule): string {
    const name = SportTool.getCompetitionRules(players, this.sportType)
    // "10 + 1" becomes "10 + 1 人制", while "5 v 5" stays as it is.
    return name.includes('+') ? `${name} 人制` : name
  }

  edit(changes: Partial<CreateMatchModel>): void {
    // Object.assign also copies keys whose value is undefined, so a change can clear a field.
    this.setState(() => Object.assign(this.match, changes))
  }

  async pickRule(): Promise<void> {
    const rule = await pickOne({
      title: '赛制选择',
      items: this._rules,
      label: (players) => this.ruleName(players),
      selected: (players) => players === this.match.rule,
    })
    if (rule !== undefined) this.edit({ rule })
  }

  async pickShirt(side: 'homeColor' | 'awayColor'): Promise<void> {
    const colour = await pickShirt(this.match[side], '球衣选择')
    // Compared with undefined, since a plain truth test would drop colour code 0.
    if (colour !== undefined) this.edit({ [side]: colour })
  }

  async pickTime(): Promise<void> {
    const initial = this._readDate(this.match.date) ?? new Date()
    // A match from yesterday gets no lower bound. One from 08:00 this morning isn't before
    // midnight, so it can move back to 00:00 today but no further.
    const today = TimeTool.startOfToday()
    // One that is already past can be moved to any time.
    const min = initial < today ? undefined : today
    const time = await pickDate({ title: '开始时间', initial, min, precision: 'minute' })
    if (time) this.edit({ date: TimeTool.formatData(time, DATE_FORMAT) })
  }

  async pickOpponent(): Promise<void> {
    const { sportType } = this
    const team = await G.pushNamedCallBack('/teamSelectOpponent', TeamDetailsPageRouter.of({ sportType }))
    if (!team) return
    const { teamID, teamName } = team
    // A typed opponent has no id, and without the first test it would equal a home team that has
    // none either. In the other branch its undefined id replaces that of a team picked before,
    // which would otherwise go out with the new name.
    if (teamID !== undefined && teamID === this.match.homeTeamID) {
      G.toast('主队与客队不能选择同一支队伍')
    } else this.edit({ awayTeamID: teamID, awayTeamName: teamName })
  }

  async save(): Promise<void> {
    const format = this.hasRule ? 'rule' : 'winOutCount'
    if (!this.match.isFilled([...REQUIRED, format])) return G.toast('表单未填写完整')
    // Changes the match in place, so both kinds of request carry the trimmed texts.
    trimTexts(this.match)
    const deed = this.isNew ? '比赛创建' : '比赛修改'
    const send = () =>
      this.isNew ? createMatch(this.match) : new RequestTool().match.matchInfoUpdate(this.match)
    const reply = await this.run(send, { failure: `${deed}失败` })
    // Without a reply nothing more is said here, and the form stays open with its values. The same
    // holds after a refused save, so the user can save again.
    if (!reply) return
    G.toast(`${deed}${reply.ok ? '成功' : '失败'}`)
    if (reply.ok) this.close(true)
  }

  private _readDate(text?: string): Date | undefined {
    const date = TimeTool.tryParse(text)
    if (text && !date) console.warn('时间处理错误------->', text)
    return date
  }

  private _start(): CreateMatchModel {
    const { sportType, homeTeamID, homeTeamName } = this.props.args
    const old = this._edited
    const lastRule = this._rules.at(-1)
    // A format that the sport doesn't offer gives way to the last one in the list: 15 in football
    // becomes 11.
    const oldRule = this._rules.find((players) => players === old?.matchRules) ?? lastRule
    const rule = this.hasRule ? oldRule : undefined
    if (!old) {
      const home = { homeTeamID, homeTeamName }
      return CreateMatchModel.of({ sportType, rule, ...home, homeColor: RED, awayColor: SKY_BLUE })
    }
    // A readable date is brought to the picker's format, so 2027-01-01 08:00:00 becomes 2027-01-01
    // 08:00. Other text is kept as it came and goes back unchanged unless a time is picked.
    const date = this._readDate(old.date)
    return CreateMatchModel.of({
      sportType,
      rule,
      homeTeamID: old.homeTeamID,
      homeTeamName: old.homeTeamName,
      awayTeamID: old.awayTeamID,
      awayTeamName: old.awayTeamName,
      date: date ? TimeTool.formatData(date, DATE_FORMAT) : old.date,
      title: old.competitionName,
      stadium: old.stadiumName,
      homeColor: old.homeClothesColor ?? RED,
      awayColor: old.awayClothesColor ?? SKY_BLUE,
      matchID: old.matchID,
      winOutCount: old.winOutCount,
    })
  }
}
