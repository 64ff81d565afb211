/*
 * Holds the values of a registration, fills them from typing and pickers, and submits them. Edits
 * pass through change, which merges them into the one form object and redraws. The area starts as
 * the home location unless the user was quicker. A submit goes from the completeness check through
 * trimming to the request, and the page closes with true only on acceptance.
 */
import { ExtensionOrganiType, OrganiType } from '@/common/organization_enums'
import { SportType } from '@/common/sport_type'
import { pickCity, pickOne } from '@/components/pickers/pickers'
import { OrganiEnterModel } from '@/models/organization/organi_enter_model'
import { LocationView } from '@/pages/city/location_view'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { isBlank, trimTexts } from '@/utils/text/string_tool'

/** What else cooperates can't be registered as an organisation. */
const KINDS = [
  OrganiType.Organization,
  OrganiType.School,
  OrganiType.Association,
  OrganiType.SchoolSociety,
  OrganiType.JuniorClub,
  OrganiType.Referee,
  OrganiType.Coach,
  OrganiType.ParentCompetition,
]

const SPORTS = [SportType.football, SportType.basketball]
/**
 * Anything but football is named 篮球, undefined included. That suits the two entries of SPORTS, but
 * a third sport would need a case here.
 */
export const sportName = (sportType?: number) => (sportType === SportType.football ? '足球' : '篮球')

export class OrganizEnterState extends BasicUmengState<{ args?: OrganiType }> {
  readonly form = OrganiEnterModel.of({
    organizationType: this.props.args,
    sportType: SportType.football,
    areaID: 0,
    areaName: '',
  })

  getName() {
    return 'OrganizEnterView'
  }

  async initState() {
    const home = await this.latest(LocationView.getHomeSelectedLocationModel())
    // By now the user may have chosen a place.
    if (this.form.areaName) return
    // A missing or non-numeric ID parses to NaN, which || turns into 0: "12" gives 12 and "" gives
    // 0.
    this.change({ areaID: Number.parseInt(home?.cityID ?? '', 10) || 0, areaName: home?.city ?? '' })
  }

  change(values: Partial<OrganiEnterModel>): void {
    this.setState(() => Object.assign(this.form, values))
  }

  async chooseKind(): Promise<void> {
    const organizationType = await pickOne({
      title: '机构类型选择',
      items: KINDS,
      label: ExtensionOrganiType.name,
      selected: (kind) => kind === this.form.organizationType,
    })
    // Undefined means that nothing was picked, so the form stays as it is. Testing for it, and not
    // for a falsy value, lets a kind with the value 0 through.
    if (organizationType !== undefined) this.change({ organizationType })
  }

  async chooseSport(): Promise<void> {
    const sportType = await pickOne({
      title: '球类选择',
      items: SPORTS,
      label: sportName,
      selected: (sport) => sport === this.form.sportType,
    })
    if (sportType !== undefined) this.change({ sportType })
  }

  async chooseArea(): Promise<void> {
    const { areaID: cityID, areaName: place } = this.form
    const picked = await pickCity({ title: '地区选择', place, cityID })
    if (!picked) return
    const { id = '', name } = picked.city
    // A city without an ID is stored as area 0 with its name, by the same rule as in initState.
    this.change({ areaID: Number.parseInt(id, 10) || 0, areaName: name })
  }

  async onSubmit(): Promise<void> {
    const { name, contacts, contactNumber, organizationType } = this.form
    const isMissing = [name, contacts, contactNumber].some(isBlank)
    // The kind isn't text, so it is tested apart from the blank check.
    if (isMissing || organizationType === undefined) return G.toast('表单未填写完整')
    // Trims the form object itself, which is the one that _send passes on.
    trimTexts(this.form)
    await this.run(() => this._send(), { failure: '机构入驻失败', overlay: false })
  }

  private async _send(): Promise<void> {
    const reply = await new RequestTool().organization.organizationApply(this.form)
    const isAccepted = reply.status === 1
    // A refusal shows the server's message, or the general one if that is empty, and leaves the
    // page open with its entries.
    G.toast(isAccepted ? '机构入驻成功' : reply.msg || '机构入驻失败')
    if (isAccepted) this.close(true)
  }
}
