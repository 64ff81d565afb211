import { type Route, rootNavigator } from '@/platform/navigator'
import { announceLogin, refreshFollowLists } from '@/utils/account/login_change'
import { G } from '@/utils/g'

/** The last steps of a login on the screen `route`, which the user may have left meanwhile. */
export async function completeLogin(route: Route | undefined, { announce = true } = {}): Promise<void> {
  await G.checkUserNicknameAndPhoto()
  // biome-ignore lint/plugin/late: it closes the login's own page
  if (route && route === rootNavigator.top) G.goBackNative()
  else rootNavigator.close(route)
  if (announce) announceLogin(true)
  else refreshFollowLists()
}

/** Runs `login` once the terms are accepted and the agreement box is ticked. */
export function whenAgreed(login: () => unknown): void {
  G.tryCheckUserClause({ consentCallback: () => G.checkLoginXieyi() && void login() })
}
