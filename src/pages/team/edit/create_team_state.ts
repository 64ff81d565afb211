/*
 * Collects a new team's data and creates it on the server. initState fills in the sport and the
 * place, the pickers and fields change them, and submit() checks the form before it starts
 * sendOnce. There the logo is uploaded first, because _send needs the address that _upload writes
 * into the team, and _find later recognises the team by that same address. The form closes when
 * one of these steps yields words of success; otherwise it stays open with its data.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { SportType } from '@/common/sport_type'
import { pickCity, pickOne } from '@/components/pickers/pickers'
import { chooseLogo } from '@/components/pictures/image_crop/choose_logo'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import { CreateTeamModel } from '@/models/team/team_model'
import { LocationView } from '@/pages/city/location_view'
import { RequestTool } from '@/request/request_tool'
import { findAlike } from '@/service/find_sent'
import { sendOnce } from '@/service/send_once'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { uploadLogo } from '@/utils/media/upload_logo'
import { SportTool } from '@/utils/sport/sport_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { isBlank, trimTexts } from '@/utils/text/string_tool'

const MANAGED_TEAMS = 0
const CREATED = '球队创建成功'

/** Only this form knows the logo's address, but the server may have given it another. */
async function _find({
  sportType,
  teamName,
  teamLogo,
}: Partial<CreateTeamModel>): Promise<string | undefined> {
  const { team } = new RequestTool()
  const request = (page: number) => team.getMineTeam({ page, sportType, teamType: MANAGED_TEAMS })
  return (await findAlike(request, { teamName, teamLogo })) && CREATED
}

export interface CreateTeamProps {
  /** Its sport and its area are where the pickers start. */
  args?: CompDetailsModel
}

export class CreateTeamState extends BasicUmengState<CreateTeamProps> {
  readonly team = CreateTeamModel.of({ sportType: SportType.football })
  /** The path of the chosen photo. */
  logo?: string

  getName() {
    return 'CreateTeamView'
  }

  async initState() {
    const { sportType } = this.props.args ?? {}
    // A sport that the app doesn't list is ignored, and the team stays with football.
    if (sportType !== undefined && SportTool.getAllSportTypes().includes(sportType)) {
      this.team.sportType = sportType
    }
    const home = await LocationView.getHomeSelectedLocationModel()
    // The home feeds can be set to the whole country, where no team is from.
    if (home?.cityID && this.team.areaName === undefined) {
      this._setPlace(home.province, home.city, home.cityID)
    }
  }

  private _setPlace(province = '', city = '', cityID = '0') {
    // The id comes as text: '330100' becomes 330100, and what can't be read as a number becomes 0.
    this.change({ areaName: province + city, areaID: Number.parseInt(cityID, 10) || 0 })
  }

  change(values: Partial<CreateTeamModel>): void {
    this.setState(() => Object.assign(this.team, values))
  }

  async chooseSport(): Promise<void> {
    const sportType = await pickOne({
      title: '球类选择',
      items: SportTool.getAllSportTypes(),
      label: SportTool.getSportName,
      selected: (sport) => sport === this.team.sportType,
    })
    // The code goes with the old sport. If it were kept, it could be sent for a sport whose form
    // has no row for it.
    if (sportType !== undefined) this.change({ sportType, entryCode: undefined })
  }

  async choosePlace(): Promise<void> {
    // The team's own place comes first, then the competition's area.
    const place = this.team.areaName || this.props.args?.area
    const picked = await pickCity({ title: '地区选择', place })
    if (picked) this._setPlace(picked.province.name, picked.city.name, picked.city.id)
  }

  async chooseLogo(): Promise<void> {
    const path = await chooseLogo()
    if (path)
      this.setState(() => {
        this.logo = path
      })
  }

  async submit(): Promise<void> {
    const { team, logo } = this
    // The checks run in the order of the fields and stop at the first gap, so one message is shown
    // at a time.
    if (isBlank(team.teamName)) return G.toast('球队名称不能为空')
    if (team.sportType === undefined) return G.toast('请选择球类')
    if (!team.areaName) return G.toast('请选择球队所在位置')
    if (!logo) return G.toast('必须上传一张图片作为球队logo')
    trimTexts(team)
    const create = () =>
      sendOnce({
        deed: 'team',
        form: this,
        // The photo's path is added since teamLogo is empty until the first upload is done.
        content: () => ({ ...team, logo }),
        prepare: () => this._upload(logo),
        send: () => this._send(),
        find: (_, sent) => _find(sent),
      })
    const words = await this.run(create, { failure: '球队创建失败', overlay: false })
    // No words means a refusal, a failed upload or a form that was left, so it isn't closed here.
    if (!words) return
    G.toast(words)
    this.close()
  }

  /** Whoever goes back meanwhile creates nothing. */
  private async _upload(logo: string): Promise<boolean> {
    const teamLogo = await uploadLogo(logo, `TeamLogo/${FileTool.getFileName(logo)}`, ImgCacheType.sportTeam)
    // Checked after the upload, the long wait in which the user may have gone back.
    if (!this.mounted) return false
    if (teamLogo) this.team.teamLogo = teamLogo
    else G.toast('球队LOGO上传失败')
    return !!teamLogo
  }

  /** Answers how the server tells of a success. */
  private async _send(): Promise<string | undefined> {
    const { status, msg } = await new RequestTool().team.createTeam(this.team)
    // Just status 1 is a success. The toast is made void so that the answer is undefined, which
    // submit() takes as not created.
    if (status !== 1) return void G.toast(msg ?? '球队创建失败')
    return msg ?? CREATED
  }
}
