// The home feed as the last run left it. Each file is read until it has given something, then kept.
import type { Json } from '@/platform/model'
import { JsonTool } from '@/utils/files/json_tool'

export let homeRecommendData: Json | undefined

export async function homeRecommendCacheJsonData(): Promise<Json | undefined> {
  homeRecommendData ??= await JsonTool.getJsonByFileName('homeRecommendData')
  return homeRecommendData
}

export function homeRecommendAttenCompCacheJsonData(): Promise<Json | undefined> {
  return JsonTool.getJsonByFileName('homeRecommendAttentionCompetitionData')
}

/** Where the home menu's sports insurance leads. Absent until the feed has loaded. */
export let insuranceUrl: string | undefined

export function setInsuranceUrl(url: string | undefined): void {
  insuranceUrl = url
}

/** Whether the feed's last menus had the task centre. */
export let hasTaskCenter = false

export function setHasTaskCenter(has: boolean): void {
  hasTaskCenter = has
}
