/*
 * Shows the host services as actions to try by hand. Each `Action` runs one call. Sharing and
 * login go through the bridge that fits the platform, while a payment first gets a fresh order
 * from the gallery's `newOrder` control.
 */
import { Action } from '@/gallery/sample'
import { control } from '@/gallery/showcase'
import { PayParamModel } from '@/models/wallet/pay_models'
import { files } from '@/platform/files'
import { Platform } from '@/platform/host'
import { useProvider } from '@/platform/notifier'
import { PayNoti } from '@/provider/pay_noti'
import { CacheTool } from '@/utils/files/cache_tool'
import { G } from '@/utils/g'
import { AndroidTool } from './android_tool'
import { IOSTool } from './ios_tool'

async function _pay(): Promise<void> {
  const { orderNo } = await control<{ orderNo: string }>('newOrder', { title: '观赛门票', cents: 990 })
  await AndroidTool.pay(PayParamModel.of({ payType: 4, orderNo }))
}

export default function HostGallery() {
  const tool = Platform.isIOS ? IOSTool : AndroidTool
  // `_pay` returns nothing, so the outcome of a payment is read from `PayNoti` and shown below the
  // action once there is one.
  const { payResult } = useProvider(PayNoti)
  return (
    <>
      <Action title="version" run={G.getVersion} />
      <Action
        title="one-key login"
        run={() => tool.onKeyLogin().then((text) => JSON.parse(text ?? 'null'))}
      />
      <Action title="pay" run={_pay} />
      {payResult && <p>{payResult.msg}</p>}
      <Action
        title="share"
        run={() => tool.systemShare(undefined, { title: 'Korvel', url: location.origin })}
      />
      <Action title="position" run={() => G.determinePosition().catch(String)} />
      <Action
        title="write a file"
        run={() => files.write('/tmp/sample', new Uint8Array(1536)).then(() => true)}
      />
      <Action title="cache size" run={CacheTool.loadCache} />
    </>
  )
}
