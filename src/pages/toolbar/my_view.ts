import type { UserDataModel } from '@/models/account/user_data_model'
import { screen } from '@/platform/screen'
import { G } from '@/utils/g'

interface Reloadable {
  loadData(): Promise<UserDataModel | undefined>
}

let _mineReloadHandle: Reloadable | undefined

/** The "我的" tab. */
export const MyView = screen(() => import('./mine/my_body'), {
  /** Reads the signed-in user again. Once the tab has been shown, it reloads too. Never fails. */
  loadData: () => _mineReloadHandle?.loadData() ?? G.reloadUser(),

  setReloadHandle(page: Reloadable): void {
    _mineReloadHandle = page
  },
})
