/*
 * Loads one organisation's details, merges edits into them and submits the result. Because edits
 * change the loaded model in place, a submit needs no separate collection of form values. Sending
 * goes in a fixed order: upload the chosen pictures one by one, put their addresses into the
 * model, then send the update. The page closes, handing back the model, only if the server accepts
 * it.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { Loader } from '@/components/lists/loader'
import { chooseLogo } from '@/components/pictures/image_crop/choose_logo'
import type { OrganConfig, OrganiInfoEditModel } from '@/models/organization/organi_detail_model'
import { RequestTool } from '@/request/request_tool'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { uploadLogo } from '@/utils/media/upload_logo'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { isBlank, trimTexts } from '@/utils/text/string_tool'

type Picture = 'pic' | 'logo'

/**
 * What sets the two pictures apart during upload. The literal keys index both chosen and the
 * model, so they have to match the field names there.
 */
const PICTURES = [
  { key: 'pic', name: 'cover_', shownAs: ImgCacheType.loop, failure: '封面图上传失败' },
  { key: 'logo', name: 'logo_', shownAs: ImgCacheType.userLogo, failure: 'Logo上传失败' },
] as const

export class OrganizInfoEditState extends BasicUmengState<{ args: number | undefined }> {
  readonly loader = this.part(
    new Loader<OrganiInfoEditModel>({
      request: () => new RequestTool().organization.getOrganizationDetail(this.props.args),
      isEdited: 'organization',
    }),
  )
  /** The paths of newly chosen pictures, which are uploaded with the save. */
  readonly chosen: Partial<Record<Picture, string>> = {}

  getName() {
    return 'OrganizInfoEditView'
  }

  change(values: Partial<OrganiInfoEditModel>): void {
    // With nothing loaded the values go into a temporary object: nothing throws and nothing is
    // kept.
    this.setState(() => Object.assign(this.loader.value ?? {}, values))
  }

  changeConfig(config: OrganConfig, values: Partial<OrganConfig>): void {
    this.setState(() => Object.assign(config, values))
  }

  async choose(picture: Picture): Promise<void> {
    // If no path comes back, an earlier choice stays in place.
    const path = await (picture === 'logo' ? chooseLogo() : FileTool.chooseOneImageOrVideo())
    if (path)
      this.setState(() => {
        this.chosen[picture] = path
      })
  }

  async onSubmit(organisation: OrganiInfoEditModel): Promise<void> {
    if (isBlank(organisation.name)) return G.toast('机构名称不能为空')
    trimTexts(organisation, 'introduction')
    await this.run(() => this._send(organisation), { failure: '机构信息修改失败', overlay: false })
  }

  /** Whoever goes back during the uploads saves nothing. */
  private async _send(organisation: OrganiInfoEditModel): Promise<void> {
    const id = this.props.args
    // Collected apart from the model, so if the logo fails after the cover went up, the model
    // still has its old addresses. The paths in chosen remain for another try.
    const addresses: Partial<Record<Picture, string>> = {}
    for (const { key, name, shownAs, failure } of PICTURES) {
      const path = this.chosen[key]
      if (!path) continue
      // For id 7 and a suffix of ".png" the cover's key is OrganPicture/7/cover_7.png, so a later
      // cover with that suffix gets the same key.
      const objectKey = `OrganPicture/${id}/${name}${id}${FileTool.getFileSuffix(path)}`
      const address = await uploadLogo(path, objectKey, shownAs)
      if (!this.mounted) return
      if (!address) return G.toast(failure)
      addresses[key] = address
    }
    Object.assign(organisation, addresses)
    const reply = await new RequestTool().organization.organizationUpdate(organisation)
    const isSaved = reply.status === 1
    G.toast(isSaved ? '机构信息修改成功' : reply.msg || '机构信息修改失败')
    if (isSaved) this.close(organisation)
  }
}
