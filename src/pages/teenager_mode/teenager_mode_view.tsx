/*
 * Opens the teenager mode screens: the introducing sheet after a delay, the page with the rules,
 * and the PIN page, which can lock the navigator until the PIN is entered.
 */
import { rootNavigator, showSheet } from '@/platform/navigator'
import { screen } from '@/platform/screen'
import { showUnasked } from '@/platform/unasked'
import { TeenagerModeParametersModel } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'

const SHEET_DELAY_MS = 5000
const Sheet = screen(() => import('./teenager_mode_sheet'))

export const TeenagerModeSheet = {
  // Whether the sheet is still due is asked after the delay and the loading, since the answer may
  // have changed in those seconds.
  show(isStillDue: () => boolean): void {
    setTimeout(async () => {
      if (await Sheet.preload()) showUnasked(() => isStillDue() && showSheet(<Sheet />))
    }, SHEET_DELAY_MS)
  },
}

export const TeenagerModeView = {
  push: (offersTurningOn: boolean) => G.pushNamedCallBack('/teenagerMode', offersTurningOn),
}

export const TeenagerModePW = {
  push(isSetPassword: boolean, { isTimeInput = false, isCanPop = true } = {}): void {
    // A new object for each call, so comparing by identity below proves that this very push is on
    // top. If it isn't, nothing is locked.
    const args = TeenagerModeParametersModel.of({ isSetPassword, isTimeInput, isCanPop })
    G.pushNamed('/teenagerModePassword', args)
    // Here and not in the page, whose code may still be on its way.
    if (!isCanPop && rootNavigator.top?.arguments === args) rootNavigator.lock()
  },
}
