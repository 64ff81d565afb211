import { createElement } from 'react'
import { rootNavigator, showDialog } from '@/platform/navigator'
import { screen } from '@/platform/screen'
import { G } from '@/utils/g'
import { CAPTCHA_FAILED, type SmsCodeWish } from './graph_validate_code_state'

/** The captcha that stands before every SMS code. Once it is passed, the dialog asks for the code itself. */
export const GraphValidateCode = screen(() => import('./graph_validate_code_body'), {
  async show(callback: SmsCodeWish['callback'], codeType: number, phone: string): Promise<void> {
    const opener = rootNavigator.top
    if (!(await GraphValidateCode.preload())) return G.toast(CAPTCHA_FAILED)
    // A second tap may have come while its code loaded, or the user may have left.
    if (rootNavigator.top !== opener) return
    void showDialog(createElement(GraphValidateCode, { callback, codeType, phone }))
  },
})
