import type { UserDataModel } from '@/models/account/user_data_model'
import { showPage } from '@/platform/navigator'
import { form } from '@/platform/screen'

/** Asks a new user for an avatar and a nickname. Going back skips it. */
export const InitUserSet = form(() => import('./init_user_set_body'), {
  show: (user: UserDataModel): Promise<unknown> => showPage(<InitUserSet user={user} />),
})
