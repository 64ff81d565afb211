import { LaunchEventBusModel } from '@/common/events'
import { LaunchPageModel } from '@/models/config/launch_page_model'
import type { Json } from '@/platform/model'
import { preferences } from '@/platform/preferences'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

const LAUNCH_KEY = 'launch'
export const CHAT_WORDS_KEY = 'chatroomCommonWords'

export class StartUpAppCached {
  /** What the server said at the latest start that it answered; nothing before the first one. */
  static launch?: LaunchPageModel
  private static _asking?: Promise<LaunchPageModel | undefined>

  /** For whatever can't do without it: while no start has been answered, it asks the server again, and waits longer. */
  static getKnown(): Promise<LaunchPageModel | undefined> {
    if (StartUpAppCached.launch) return Promise.resolve(StartUpAppCached.launch)
    StartUpAppCached._asking ??= StartUpAppCached.load({ isPatient: true }).finally(() => {
      StartUpAppCached._asking = undefined
    })
    return StartUpAppCached._asking
  }

  /** Asks the server, and keeps its answer for later starts. */
  static async load(options?: { isPatient?: boolean }): Promise<LaunchPageModel | undefined> {
    const launch = await new RequestTool().home.getLaunchData(options)
    if (launch) StartUpAppCached.saveLaunch(launch.toJson())
    StartUpAppCached.init()
    return launch
  }

  static init(): void {
    if (preferences.getString(LAUNCH_KEY) === undefined) return
    const saved = preferences.getParsed(LAUNCH_KEY, (json) => LaunchPageModel.fromJson(json))
    StartUpAppCached.launch = saved ?? StartUpAppCached.launch
    G.eventBus.fire(new LaunchEventBusModel())
  }

  /** Takes effect with the next `init`. Answers whether it was stored. */
  static saveLaunch(launch: Json): boolean {
    // Kept apart, so that the phrases outlive a configuration that comes without any.
    const words = launch.chatroomCommonWords
    if (Array.isArray(words) && words.length > 0) preferences.setJson(CHAT_WORDS_KEY, words)
    return preferences.setJson(LAUNCH_KEY, launch)
  }
}
