import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { useLoader } from '@/components/lists/loader'
import type { LaunchPageModel } from '@/models/config/launch_page_model'
import { RequestTool } from '@/request/request_tool'

/** Fetches what the launch screen would have: the gallery starts without it. */
export function useLaunchData(): void {
  useLoader<LaunchPageModel>({
    request: () => new RequestTool().home.getLaunchData(),
    onLoaded: (launch) => {
      StartUpAppCached.launch = launch
    },
  })
}
