/*
 * Two gallery buttons that ask for a login code, one for a full number and one for 138, which is
 * too short.
 */
import { PhoneCodeType } from '@/common/phone_code_type'
import { Action } from '@/gallery/sample'
import { RequestTool } from '@/request/request_tool'

/**
 * Stays pending until the callback is called.
 */
const askFor = (phone: string) => () =>
  new Promise((done) => new RequestTool().user.showGraphValidateCode(done, PhoneCodeType.login, phone))

export default function CaptchaGallery() {
  return (
    <>
      <Action title="send a code" run={askFor('13800000001')} />
      <Action title="to a bad number" run={askFor('138')} />
    </>
  )
}
