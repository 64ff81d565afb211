/*
 * Turns a competition's record into the ordered rows of its home tab and holds the live data that
 * goes with them. homeRows is a pure function of the record, while HomeViewState feeds the matches
 * of its rows to the score push service and asks for the host cities. Both happen at the start and
 * again when the detail prop becomes another object; a record changed in place sets off neither.
 */
import { CompStateType } from '@/common/competition_enums'
import type { RefreshController } from '@/components/lists/refresh_controller'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { CompCityModel } from '@/models/match/comp_city_model'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { ScorePushReqService } from '@/service/score_push_req_service'
import type { CompTab } from '../details/comp_tab'

/** The display types of the home tab's cards. */
export enum CardType {
  recentMatches = 1016,
  videos = 1017,
  sponsors = 1019,
  bestTeams = 1023,
  bestPlayer = 1024,
  basketballPlayers = 1025,
  data = 1026,
  prizes = 1027,
  activities = 1039,
}

export interface HomeRow {
  type: number | undefined
  /** Of its group. */
  name?: string
  items: DisDataModel[]
}

/** The server's cards in the order in which they are shown. `prize` leads a finished competition's tab. */
export function homeRows({ competitionData, state }: CompDetailsModel): { prize?: HomeRow; rows: HomeRow[] } {
  // Banner and menu groups are left out, as are cards without data. Each remaining card becomes a
  // row that bears the name of its group.
  const all = (competitionData?.groupData ?? [])
    .filter(({ groupKey }) => groupKey !== 'banner' && groupKey !== 'menus')
    .flatMap(({ groupName: name, list = [] }) =>
      list.map(({ displayType: type, displayDatas: items = [] }): HomeRow => ({ type, name, items })),
    )
    .filter(({ items }) => items.length > 0)
  const ofType = (type: CardType) => all.filter((row) => row.type === type)
  const videos = ofType(CardType.videos)
  // Before the competition is finished, prize rows are not taken out and keep the place the server
  // gave them.
  const prizes = state === CompStateType.finished ? ofType(CardType.prizes) : []
  // Of the basketball player rows only the first stays; slice(1) marks the later ones for removal.
  const taken = [...videos, ...prizes, ...ofType(CardType.basketballPlayers).slice(1)]
  const rest = all.filter((row) => !taken.includes(row))
  // Videos go right behind the first match row. With types 1019, 1016, 1026 that row is at 1 and
  // the videos enter at 2; without a match row findIndex gives -1, so they enter at 0 and lead.
  const afterMatches = rest.findIndex(({ type }) => type === CardType.recentMatches) + 1
  return { prize: prizes[0], rows: rest.toSpliced(afterMatches, 0, ...videos) }
}

export interface HomeProps {
  detail: CompDetailsModel
  showsHeader: boolean
  controller: RefreshController
  /** The page loads the record again. */
  onRefresh: () => void
  animateTo: (tab: CompTab) => void
}

export class HomeViewState extends ViewState<HomeProps> {
  cities: CompCityModel[] = []
  private _quitScores?: () => void

  initState() {
    this._takeDetail()
  }

  didUpdateProps(old: HomeProps) {
    if (old.detail !== this.props.detail) this._takeDetail()
  }

  private _takeDetail(): void {
    // Items without a match add nothing to the list.
    const matches = homeRows(this.props.detail)
      .rows.filter(({ type }) => type === CardType.recentMatches)
      .flatMap(({ items }) => items.flatMap(({ match }) => match ?? []))
    // The new hold comes first, so that a match in both is never without its group.
    const quitOld = this._quitScores
    this._quitScores = this.own(new ScorePushReqService().holdScorePush(matches))
    quitOld?.()
    void this._getCities()
  }

  private async _getCities(): Promise<void> {
    const { competitionID, seasonID, sportType } = this.props.detail
    const request = new RequestTool().competition.getCompetitionCityList({
      competitionID,
      seasonID,
      sportType,
    })
    // A failed request falls back to the cities already held, so an error never empties the card.
    this.cities = await this.latest(request.catch(() => this.cities))
    this.setState()
  }
}
