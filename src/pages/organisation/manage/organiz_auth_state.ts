import { Loader } from '@/components/lists/loader'
import type { OrganiManagerModel } from '@/models/organization/organi_manager_model'
import { RequestTool } from '@/request/request_tool'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { nameOrPhone } from '@/utils/text/phone_number'

export class ManageOrganizAuthState extends BasicUmengState<{ args: OrganiPageRouter }> {
  readonly loader = this.part(
    new Loader<OrganiManagerModel[]>({
      request: () => new RequestTool().organization.getOrganizationManagers(this.props.args.organizationID),
      isEmpty: () => false,
      isEdited: 'organization',
    }),
  )
  text = ''
  /** The saved managers that the next save takes away. */
  private _removed: OrganiManagerModel[] = []

  get managers(): OrganiManagerModel[] {
    return this.loader.value ?? []
  }

  getName() {
    return 'ManageOrganizAuthView'
  }

  type(text: string): void {
    this.setState(() => {
      this.text = nameOrPhone(text)
    })
  }

  async addUser(): Promise<void> {
    if (this.text) await this.run(() => this._addTyped(), { failure: '添加失败' })
  }

  removeUser(manager: OrganiManagerModel): void {
    if (!manager.isNew) this._removed.push(manager)
    this._show(this.managers.filter(({ userID }) => userID !== manager.userID))
  }

  async onSave(): Promise<void> {
    await this.run(() => this._save(), { failure: '保存失败' })
  }

  private _show(managers: OrganiManagerModel[]): void {
    this.setState(() => {
      this.loader.value = managers
    })
  }

  private async _addTyped(): Promise<void> {
    const user = await new RequestTool().organization.verifyManagerByUsername(this.text)
    if (!user?.userID) return G.toast('用户不存在')
    const isSame = ({ userID }: OrganiManagerModel) => userID === user.userID
    if (this.managers.some(isSame)) return G.toast('该用户已经是管理员')
    user.isNew = !this._removed.some(isSame)
    this._removed = this._removed.filter((one) => !isSame(one))
    this.type('')
    this._show([...this.managers, user])
  }

  private async _save(): Promise<void> {
    const ids = (managers: OrganiManagerModel[]) => managers.flatMap(({ userID }) => userID ?? [])
    const saved = [...this.managers]
    const reply = await new RequestTool().organization.saveOrganizationManagers({
      addManagerUserIDs: ids(saved),
      organizationID: this.props.args.organizationID,
      removeManagerUserIDs: ids(this._removed),
    })
    if (!reply.okOrToast('保存失败')) return
    // What was added is now a manager like the others: a later removal has to be sent.
    for (const manager of saved) manager.isNew = false
    this._removed = []
    G.toast('保存成功')
  }
}
