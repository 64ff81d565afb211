/*
 * Builds what the share menu needs for an organisation: a title, a text, a link into the web app
 * and a picture. The text is made from the organisation's figures where there are any.
 */
import { settings } from '@/common/settings'
import { ShareMenuDisplayStatus, ShareSourceEnum } from '@/components/share/share_options'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { G } from '@/utils/g'
import { WEB_APP, WebviewUtil } from '@/utils/web/webview_util'

/**
 * This order is the order of the sentence, whatever the order of the stats.
 */
const COUNTED = [
  ['总赛事', '个赛事，'],
  ['总球队', '个球队，'],
  ['总球员', '个球员。'],
]

/** Its size, or without figures what it says of itself. */
export function getShareContent({ stats = [], introduction = '' }: OrganiDetailModel): string {
  const size = COUNTED.map(([name, unit]) => {
    // If a name occurs twice, the last entry counts.
    const count = stats.findLast((one) => one.name === name)?.value
    return count ? count + unit : ''
  }).join('')
  return size ? `${size}精彩的比赛角逐，赛程、榜单、资讯尽在Korvel！` : introduction
}

export function shareIndexPage(organization: OrganiDetailModel, id: number | undefined): void {
  const { name = '', logo, organizationType } = organization
  const page = WebviewUtil.getUrl(`${WEB_APP}/pagesOrg/Details/index`)
  // A missing id or type leaves an empty value in the link instead of the word "undefined".
  const query = `organizationID=${id ?? ''}&organizationType=${organizationType ?? ''}`
  // The token is removed from the finished address, after the parameters were added. An empty logo
  // falls back to the app icon just as a missing one does.
  G.showShareMenu({
    title: name,
    text: getShareContent(organization),
    url: WebviewUtil.removeToken(WebviewUtil.addParam(page, query)),
    imageUrl: logo || settings.appIcon,
    shareSource: ShareSourceEnum.CompetitionDetail,
    shareSourceDetails: CompDetailsModel.of({ competitionLogo: logo, competitionName: name }),
    menuDisplayStatus: new ShareMenuDisplayStatus(),
  })
}
