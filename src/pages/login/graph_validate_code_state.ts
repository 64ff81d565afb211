/*
 * Turns the captcha's message into an SMS request. `_read` parses it, `onMessage` closes the
 * dialog and sends ticket and random string with the phone number, and the caller's callback hears
 * the resulting code.
 */
import { type Fields, isJson, Model, text } from '@/platform/model'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

export const CAPTCHA_FAILED = '验证码获取失败，请重新获取'

export class GraphValidateCodeModel extends Model {
  ticket?: string
  randstr?: string

  static fields: Fields<GraphValidateCodeModel> = { ticket: text, randstr: text }
}

export interface SmsCodeWish {
  /** Hears the code of the SMS request's reply, 0 without one. */
  callback?: (code: number) => void
  /** A `PhoneCodeType`. */
  codeType: number
  phone: string
}

/**
 * Bad JSON, JSON that is no object and fields that `fromJson` throws on all count as no message,
 * so the dialog stays open.
 */
function _read(message: string): GraphValidateCodeModel | undefined {
  try {
    const json: unknown = JSON.parse(message)
    return isJson(json) ? GraphValidateCodeModel.fromJson(json) : undefined
  } catch {
    return undefined
  }
}

export class GraphValidateCodeState extends ViewState<SmsCodeWish> {
  /** The captcha has ended. The dialog closes at once; the SMS request outlives it. */
  async onMessage(message: string): Promise<void> {
    const outcome = _read(message)
    if (!outcome || this.route?.leaving) return
    this.close()
    // Looks at the raw text because the model keeps no error fields.
    if (/errorCode|errorMessage/.test(message)) return G.toast(CAPTCHA_FAILED)
    // An empty value without an error ends the captcha silently: no toast, request or callback.
    if (!outcome.ticket || !outcome.randstr) return
    const { callback, codeType, phone } = this.props
    const body = { codeType, phone, randstr: outcome.randstr, ticket: outcome.ticket }
    const code = await this.run(() => new RequestTool().user.loadSmsCode(body), {
      failure: '获取验证码失败',
      overlay: false,
    })
    callback?.(code ?? 0)
  }
}
