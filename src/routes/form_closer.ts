import { type NavigatorObserver, type Route, rootNavigator } from '@/platform/navigator'
import { watchNextUser } from '@/utils/account/next_user'

function _watch(route: Route): void {
  if (route.kind !== 'page' || route.isForm)
    void route.result.then(watchNextUser(() => rootNavigator.close(route)))
}

/** Forms, dialogs and sheets close for the next user, who could send what the last one has written in them. */
export const formCloser: NavigatorObserver = { didPush: _watch, didReplace: _watch }
