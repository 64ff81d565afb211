import { OwnThingEBModel } from '@/common/events'
import { MenuAct } from '@/common/menu_act'
import { OrganiType } from '@/common/organization_enums'
import { PagedList } from '@/components/lists/paged_list'
import { settleCooperation } from '@/components/organisation/settle_cooperation'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { CompMoreView } from '@/pages/competition/comp_more_view'
import { RefCoaListView } from '@/pages/directory/ref_coa_list_view'
import { whileHere } from '@/platform/navigator'
import type { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { CooperationAgencyControllerRouter, type OrganiPageRouter } from '@/routes/entity/competition_routers'
import { SearchPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { isBlank } from '@/utils/text/string_tool'
import { inviteCompetition } from './invite_competition'

enum Status {
  linked = 1,
  pending = 2,
}

/** The same partner, also when the list was read again meanwhile. */
const _is = (row: OrganiDetailModel) => (one: OrganiDetailModel) =>
  one.organizationID === row.organizationID && one.sportType === row.sportType

export class MineCooperOrganizListState extends BasicUmengState<{ args: OrganiPageRouter }> {
  text = ''
  /** What the rows are searched by. */
  keyword = ''
  readonly list = this.part(
    new PagedList<OrganiDetailModel>({
      request: () => {
        const { organizationID, partnerKind } = this.props.args
        return new RequestTool().organization.myCooperationList({
          keyword: this.keyword,
          organizationID,
          organizationType: partnerKind,
        })
      },
      keyOf: ({ organizationID, sportType }) => `${organizationID} ${sportType}`,
      isWhole: true,
      isOwn: true,
      // The pages that add partners look there for each one's status.
      onLoaded: (rows) => {
        this.props.args.selection = [...rows]
      },
    }),
  )

  getName() {
    return 'MineCooperOrganizListView'
  }

  initState() {
    this.own(
      G.eventBus.on(OwnThingEBModel, ({ kind }) => {
        // What is done here changes its row in place.
        if (kind === 'organization' && !this.isRunning()) this.refresh()
      }),
    )
  }

  /** Between an organisation and a player it is a certification. */
  get word(): string {
    return this.props.args.partnerKind === OrganiType.Player ? '认证' : '合作'
  }

  type(text: string): void {
    if (this.keyword && !text) this.clear()
    else
      this.setState(() => {
        this.text = text
      })
  }

  clear(): void {
    this.keyword = this.text = ''
    void this.list.reload()
  }

  search(): void {
    if (!isBlank(this.text)) {
      this.keyword = this.text
      void this.list.reload()
    } else {
      G.toast('搜索内容不能为空')
      this.setState(() => {
        this.text = ''
      })
    }
  }

  /** For what has changed on another page: it is searched by the text as it stands. */
  refresh(): void {
    this.keyword = this.text
    void this.list.refreshQuietly()
  }

  /** What the row's button does. Nothing when there is none; an inert one has no `act`. */
  actionOf(row: OrganiDetailModel): { label: string; act?: () => void } | undefined {
    if (row.cooperationStatus === Status.linked)
      return { label: `取消${this.word}`, act: () => void this._cancel(row) }
    if (row.cooperationStatus !== Status.pending) return undefined
    return row.activeCooperative
      ? { label: '审核中' }
      : { label: `确认${this.word}`, act: () => void this._confirm(row) }
  }

  async add(): Promise<void> {
    const { args } = this.props
    // The pages that add partners need all there are. A search knows only some, a failed load none.
    if (this.text || this.keyword || !this.list.value) {
      this.keyword = this.text = ''
      const isLoaded = await whileHere(this._load())
      if (isLoaded === false) G.toast('加载失败')
      // A new search may have overtaken it.
      if (!isLoaded || this.keyword) return
    }
    args.selection = [...this.list.items]
    switch (args.partnerKind) {
      case OrganiType.Competition:
        return CompMoreView.startMyself({ isHot: undefined, organizationRouter: args })
      case OrganiType.Team:
      case OrganiType.Player:
        return G.pushNamed('/search', SearchPageRouter.of({ hotWordSearchType: 0, organization: args }))
      case OrganiType.Stadium:
        return
      case OrganiType.Referee:
        return RefCoaListView.startMyself(MenuAct.referees)
      case OrganiType.Coach:
        return RefCoaListView.startMyself(MenuAct.coaches)
      default:
        G.pushNamed(
          '/cooperationAgencyController',
          CooperationAgencyControllerRouter.of({ isSingleKind: true, organization: args }),
        )
    }
  }

  /** Competitions that are still on their way would be missing among the templates. */
  async invite(): Promise<void> {
    if (this.list.phase === 'loading' && (await whileHere(this._load())) === undefined) return
    inviteCompetition(this.list.items, this.props.args.organizationID)
  }

  /** Answers whether the rows are there. */
  private _load(): Promise<boolean | undefined> {
    return this.run(async () => {
      await this.list.reload()
      return this.list.value !== undefined
    })
  }

  private async _confirm(row: OrganiDetailModel): Promise<void> {
    const isDone = await this._send(row, `确认${this.word}`, (organization) =>
      organization.organizationCooperationAudit({
        organizationID: this.props.args.organizationID,
        targetOrganizationID: row.organizationID,
      }),
    )
    if (!isDone) return
    this.list.setState(() => {
      Object.assign(this.list.items.find(_is(row)) ?? row, { cooperationStatus: Status.linked })
    })
  }

  private async _cancel(row: OrganiDetailModel): Promise<void> {
    const isDone = await this._send(row, `取消${this.word}`, (organization) =>
      organization.organizationCooperationCancel({
        organizationID: this.props.args.organizationID,
        targetOrganizationID: row.organizationID,
      }),
    )
    if (isDone) this.list.remove(_is(row))
  }

  private async _send(
    row: OrganiDetailModel,
    action: string,
    send: (organization: RequestTool['organization']) => Promise<Reply>,
  ): Promise<boolean> {
    const failure = `${action}失败`
    const change = () => settleCooperation(send(new RequestTool().organization), this.props.args, row)
    const reply = await this.run(change, { failure })
    const isDone = reply?.okOrToast(failure) === true
    if (isDone) G.toast(`${action}成功`)
    // After a refusal, somebody else has decided. And what is on its way may be older than this change.
    if (!isDone || this.list.isReloading) void this.list.refreshQuietly()
    return isDone
  }
}
