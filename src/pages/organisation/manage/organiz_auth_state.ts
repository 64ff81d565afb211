/*
 * Keeps the managers of one organisation while they are edited and sends the outcome as two lists
 * of IDs. The loader's value is the working list: additions and removals replace it, and the view
 * reads it back. The isNew mark tells managers added here from those already saved, which decides
 * whether a removal has to be sent. A save first waits for additions still under way.
 */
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
      // An empty list counts as content, so the form for adding a first manager is still there.
      isEmpty: () => false,
      isEdited: 'organization',
    }),
  )
  text = ''
  /** Managers of before. They are sent with every save, so that what is saved is what the page shows. */
  private _removed: OrganiManagerModel[] = []
  /**
   * Joins the additions started so far, so that a save can wait for them. It starts resolved for a
   * save without any.
   */
  private _adding: Promise<unknown> = Promise.resolve()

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

  /** Each tap asks: of two quick ones, the second finds the user listed and says so. */
  addUser(): Promise<unknown> {
    const { text } = this
    if (text) {
      const adding = this.run(() => this._add(text), { key: {}, overlay: false, failure: '添加失败' })
      this._adding = Promise.all([this._adding, adding])
    }
    return this._adding
  }

  removeUser(manager: OrganiManagerModel): void {
    // Someone added since the last save was never sent, so taking them off again leaves nothing to
    // report.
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

  private async _add(text: string): Promise<void> {
    const user = await new RequestTool().organization.verifyManagerByUsername(text)
    if (!user?.userID) return G.toast('用户不存在')
    const isSame = ({ userID }: OrganiManagerModel) => userID === user.userID
    if (this.managers.some(isSame)) return G.toast('该用户已经是管理员')
    // A user who was removed and is added again becomes an existing manager once more, and the
    // next line drops the pending removal. Otherwise the ID would be sent as both added and
    // removed.
    user.isNew = !this._removed.some(isSame)
    this._removed = this._removed.filter((one) => !isSame(one))
    // Text typed while the request ran is kept.
    if (this.text === text) this.type('')
    this._show([...this.managers, user])
  }

  private async _save(): Promise<void> {
    await this._adding
    const ids = (managers: OrganiManagerModel[]) => managers.flatMap(({ userID }) => userID ?? [])
    // Fixes who is sent, so that someone added during the request doesn't lose isNew with them.
    const saved = [...this.managers]
    const reply = await new RequestTool().organization.saveOrganizationManagers({
      addManagerUserIDs: ids(saved),
      organizationID: this.props.args.organizationID,
      removeManagerUserIDs: ids(this._removed),
    })
    if (!reply.okOrToast('保存失败')) return
    // What was added is now a manager like the others: a later removal has to be sent.
    for (const manager of saved) manager.isNew = false
    G.toast('保存成功')
  }
}
