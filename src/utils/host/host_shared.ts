// What the Android and the iOS bridge have in common.
import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { type PubParamModel, RelCircle } from '@/models/content/publish_models'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'
import { WebviewUtil } from '@/utils/web/webview_util'

const SHORT_VIDEO = 2

/**
 * Before the launch configuration has arrived, `addParam` gets `undefined` for both URLs. The
 * platform's own secret comes from the caller.
 */
export function oneKeyLoginArguments(secret: string, accelerate: boolean) {
  const config = StartUpAppCached.launch?.configData
  return {
    secret,
    service: WebviewUtil.addParam(config?.serviceClauseUrl, 'noHead=true'),
    privacy: WebviewUtil.addParam(config?.privacyClauseUrl, 'noHead=true'),
    accelerate,
  }
}

/**
 * Returns silently in teenager mode. Otherwise the promise lasts as long as that of the route it
 * opens.
 */
export async function openPublishing(params: PubParamModel): Promise<void> {
  if (TeenagerModeTool.isTeenagerMode()) return
  if (params.pubType === SHORT_VIDEO) {
    // A missing or zero `relatedTypeID` means no circle, so the route gets `undefined`.
    const circle = params.relatedTypeID ? RelCircle.fromJson(params.toJson()) : undefined
    await G.openRoute('/shootShortVideo', circle)
  } else {
    await G.pushNamedCallBack('/publish', params)
  }
}
