/*
 * Loads a team's record, lets the form edit it in place and sends it back whole. The pickers and
 * text fields go through change(), which writes into the loader's value; save() checks and trims
 * the same object and _send passes it to teamUpdate. A new logo is kept apart as a local path and
 * becomes teamLogo once it is uploaded. After a failure the record keeps the edits, so saving can
 * be tried again.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { Loader } from '@/components/lists/loader'
import { pickShirt } from '@/components/pickers/pick_shirt'
import { pickCity, pickDate } from '@/components/pickers/pickers'
import { chooseLogo } from '@/components/pictures/image_crop/choose_logo'
import { TeamModel } from '@/models/team/team_model'
import { RequestTool } from '@/request/request_tool'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { uploadLogo } from '@/utils/media/upload_logo'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { isBlank, trimTexts } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'

export interface ModifyTeamInfoProps {
  args: TeamDetailsPageRouter
}

export class ModifyTeamInfoState extends BasicUmengState<ModifyTeamInfoProps> {
  readonly loader = this.part(
    new Loader<TeamModel>({
      tellsOffline: true,
      request: async () => {
        const { sportType, teamID } = this.props.args
        // No answer becomes a team without an id, which isEmpty below counts as empty.
        return (await new RequestTool().team.getTeamInfo({ sportType, teamID })) ?? new TeamModel()
      },
      refused: new TeamModel(),
      isEmpty: ({ teamID }) => teamID === undefined,
      isEdited: 'team',
    }),
  )
  /** The path of a newly chosen photo. */
  logo?: string

  getName() {
    return 'ModifyTeamInfoView'
  }

  change(values: Partial<TeamModel>): void {
    // Before the team is loaded the values go into an object that is thrown away.
    this.setState(() => Object.assign(this.loader.value ?? {}, values))
  }

  async chooseLogo(): Promise<void> {
    const path = await chooseLogo()
    if (path)
      this.setState(() => {
        this.logo = path
      })
  }

  async chooseDate({ establishDate }: TeamModel): Promise<void> {
    const date = TimeTool.tryParse(establishDate)
    // A missing or unreadable date, or one before 1900, isn't offered as the start: a team dated
    // 0001-01-01 opens the picker without an initial date.
    const isUsable = date && date.getFullYear() >= 1900
    const picked = await pickDate({
      title: '日期选择',
      initial: isUsable ? date : undefined,
      max: new Date(),
    })
    if (picked) this.change({ establishDate: TimeTool.formatYYYYMMDD(picked) })
  }

  async choosePlace({ areaName }: TeamModel): Promise<void> {
    const picked = await pickCity({ title: '地区选择', place: areaName })
    if (!picked) return
    const { province, city } = picked
    // The name has a space between its parts, as in '浙江省 杭州市', and an id that can't be read
    // becomes 0.
    this.change({
      areaName: `${province.name} ${city.name}`,
      areaID: Number.parseInt(city.id ?? '', 10) || 0,
    })
  }

  async chooseShirt(side: 'homeClothesColor' | 'awayClothesColor', { [side]: current }: TeamModel) {
    const code = await pickShirt(current)
    // Compared with undefined because 0 is a colour too and would be dropped by a plain truth
    // test.
    if (code !== undefined) this.change({ [side]: code })
  }

  async save(team: TeamModel): Promise<void> {
    if (isBlank(team.teamName)) return G.toast('球队名称不能为空')
    if (!team.areaName) return G.toast('请选择球队所在城市')
    trimTexts(team, 'profile', 'characteristic')
    await this.run(() => this._send(team), { failure: '球队信息修改失败', overlay: false })
  }

  /** Whoever goes back during the upload saves nothing. */
  private async _send(team: TeamModel): Promise<void> {
    // Without a new photo the upload is skipped and the record goes out with the logo it has. The
    // file is named after the team: team 5 with a .PNG file gives TeamLogo/5.PNG.
    if (this.logo) {
      const key = `TeamLogo/${team.teamID}${FileTool.getFileSuffix(this.logo)}`
      const address = await uploadLogo(this.logo, key, ImgCacheType.sportTeam)
      if (!this.mounted) return
      if (!address) return G.toast('球队LOGO上传失败')
      team.teamLogo = address
    }
    const { status } = await new RequestTool().team.teamUpdate(team)
    G.toast(status === 1 ? '球队信息修改成功' : '球队信息修改失败')
    if (status === 1) this.close()
  }
}
