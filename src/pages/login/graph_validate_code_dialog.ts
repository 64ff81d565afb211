import { createElement } from 'react'
import { showDialog, whileHere } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'
import { screen } from '@/platform/screen'
import { G } from '@/utils/g'
import { CAPTCHA_FAILED, type SmsCodeWish } from './graph_validate_code_state'

/** The captcha that stands before every SMS code. Once it is passed, the dialog asks for the code itself. */
export const GraphValidateCode = screen(() => import('./graph_validate_code_body'), {
  async show(callback: SmsCodeWish['callback'], codeType: number, phone: string): Promise<void> {
    const isLoaded = await whileHere(oneAtATime(GraphValidateCode, GraphValidateCode.preload))
    if (isLoaded === false) G.toast(CAPTCHA_FAILED)
    if (isLoaded) void showDialog(createElement(GraphValidateCode, { callback, codeType, phone }))
  },
})
