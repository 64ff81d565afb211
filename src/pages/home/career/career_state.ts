/*
 * Holds the sport on show and loads the user's career, teams and competitions for it. The three
 * loaders read sportType when a request starts, so a switch first sets the sport and then reloads
 * them. A loaded summary is also published to MyCareerDataModelNoti for the cards. Events from
 * elsewhere can refresh the career quietly or change the sport.
 */
import { CusSportTypeEBModel, HomeCareerEBModel } from '@/common/events'
import { SportType } from '@/common/sport_type'
import { Loader } from '@/components/lists/loader'
import { namesMatch } from '@/components/lists/watch_changes'
import { ArchiveDataModel } from '@/models/career/archive_data_model'
import { MyCareerModel } from '@/models/career/my_career_model'
import type { CompData } from '@/models/match/mat_comp'
import type { TeamModel } from '@/models/team/team_model'
import type { Model, ModelClass } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { MyCareerDataModelNoti } from '@/provider/my_career_data_model_noti'
import { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

/**
 * As the code of the player reply, this means that no archive exists, which is an ordinary answer
 * here and not a failure.
 */
const NO_ARCHIVE = 401
const MANAGED_TEAMS = 0
const LOAD_FAILED = '数据获取失败'

interface OwnCareer {
  /** False for a user who is no player of the sport yet. */
  hasArchive: boolean
  /**
   * Left out whenever hasArchive is false.
   */
  archive?: ArchiveDataModel
  /**
   * Present in either case, but blank for a user without an archive whose summary could not be
   * read.
   */
  summary: MyCareerModel
}

/** Who likes both sports starts with football. */
const _sportOf = (choice?: number) =>
  choice === SportType.basketball ? SportType.basketball : SportType.football

/**
 * A rejected request becomes a blank reply, so one failure does not reject Promise.all and lose
 * the other answer.
 */
const _answer = (request: Promise<Reply>) => request.catch(() => new Reply())

/** Nothing after a failure, which the user is told unless the load `isQuiet`. */
function _read<M extends Model>(reply: Reply, type: ModelClass<M>, isQuiet: boolean): M | undefined {
  if (!(isQuiet ? reply.ok : reply.okOrToast(LOAD_FAILED))) return undefined
  // A success without data gives a blank record. Data that cannot be read gives undefined, which
  // the next line reports unless the load is quiet.
  const record = reply.hasData ? reply.one(type) : new type()
  if (!record && !isQuiet) G.toast(LOAD_FAILED)
  return record
}

/** The career of one user. */
export class HomeContentCareerViewState extends ViewState {
  /**
   * Must be set before the first load, as the requests send it.
   */
  sportType = _sportOf(G.customSportType)

  readonly career: Loader<OwnCareer> = this.part(
    new Loader<OwnCareer>({
      request: (isQuiet) => this._loadCareer(isQuiet),
      shows: 'match',
      goesOn: true,
      // The career field is still unassigned while its loader is being built, so it is read inside
      // the callback, when a change arrives.
      counts: (match) => namesMatch(this.career.value, match),
      // The sport goes along with the summary, so the notifier knows which one the figures belong
      // to.
      onLoaded: ({ summary }) => Provider.of(MyCareerDataModelNoti).setDatas(summary, this.sportType),
      failure: '',
    }),
  )
  readonly teams = this.part(
    new Loader<TeamModel[]>({
      // Asks for the first page alone, which is enough for a card that shows the start of the
      // list.
      request: () =>
        new RequestTool().team.getMineTeam({ page: 1, sportType: this.sportType, teamType: MANAGED_TEAMS }),
      shows: 'team',
      failure: '',
    }),
  )
  readonly competitions = this.part(
    new Loader<CompData[]>({
      request: async () =>
        (await new RequestTool().match.getMyCompetition({ sportType: this.sportType })).list ?? [],
      shows: 'competition',
      failure: '',
    }),
  )

  initState() {
    this.own(G.eventBus.on(HomeCareerEBModel, () => void this.career.refreshQuietly()))
    this.own(
      G.eventBus.on(CusSportTypeEBModel, ({ sportType }) => {
        // Even when the sport stays the same, the home tab's choice may have changed, and
        // canSwitch depends on it. A redraw is then enough to show or hide the tabs.
        if (sportType === this.sportType) this.setState()
        else this._show(_sportOf(sportType))
      }),
    )
  }

  /** Only who has chosen no sport for the home tab can switch here. */
  get canSwitch(): boolean {
    return G.customSportType !== SportType.football && G.customSportType !== SportType.basketball
  }

  switchSport(sportType: number): void {
    // Choosing the sport already on show does not load anything again.
    if (sportType !== this.sportType) this._show(_sportOf(sportType))
  }

  async refresh(): Promise<void> {
    // The career comes first and is awaited; the two lists start after it and are not, so the
    // promise settles while they may still be loading.
    await this.career.refresh()
    void this.teams.refresh()
    void this.competitions.refresh()
  }

  startCareer(): Promise<unknown> {
    return new RequestTool().user.createPlayerLife(this.sportType)
  }

  private _show(sportType: SportType): void {
    // The sport has to change before the reloads below, or they would ask for the previous one
    // again.
    this.setState(() => {
      this.sportType = sportType
    })
    for (const part of [this.career, this.teams, this.competitions]) void part.reload()
  }

  private async _loadCareer(isQuiet: boolean): Promise<OwnCareer | undefined> {
    const { user } = new RequestTool()
    // Both requests run at once, and their replies are judged separately below.
    const [player, career] = await Promise.all([
      _answer(user.getMineArcHives2(this.sportType)),
      _answer(user.getMyCareerData(this.sportType)),
    ])
    // A refusal with 500 leaves this true; the archive then reads as undefined and the load yields
    // nothing. With 401 the reply is not read at all, so no message appears.
    const hasArchive = player.code !== NO_ARCHIVE
    const archive = hasArchive ? _read(player, ArchiveDataModel, isQuiet) : undefined
    // Read before the return below, so a refused summary is told even to a user without an
    // archive, who can still start a career.
    const summary = _read(career, MyCareerModel, isQuiet)
    // Who is no player yet is only offered a start, which needs no figures.
    if (!hasArchive) return { hasArchive, summary: summary ?? new MyCareerModel() }
    // Undefined if either part is missing, so a career is never shown with half its figures.
    return archive && summary && { hasArchive, archive, summary }
  }
}
