/*
 * Draws the sponsors' logos as a card of buttons and opens what lies behind each one. The entry's
 * act decides between a web page and an article, and both are reached by a named route. An entry
 * with another act, or without the content its act calls for, does nothing when tapped.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { Platform } from '@/platform/host'
import { CompSponsorsArticlePageRouter } from '@/routes/entity/competition_routers'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { WebviewUtil } from '@/utils/web/webview_util'
import { type CardProps, HomeCard } from '../home/home_card'
import styles from './sponsors.module.css'

const HAS_ARTICLE = 1
const HAS_WEB_PAGE = 2

/** Only a page of the service's own web app learns the token. */
function _addressOf(page: string): string {
  // A user who is not signed in yields an empty token parameter.
  const token = WebviewUtil.isKvlH5(page)
    ? `&token=${encodeURIComponent(CacheUserTool.user?.accessToken ?? '')}`
    : ''
  const query = `appver=${G.getVersionInt() ?? ''}${token}&appos=${Platform.isIOS ? 2 : 1}`
  // A page that already has a query is extended: one ending in ?id=3 gets &appver=12&appos=1
  // outside iOS, while one without a query gets ?appver=12&appos=1.
  return `${page}${page.indexOf('?') > 0 ? '&' : '?'}${query}`
}

export function openSponsor({ act, title, h5Url, contentDatas: items }: DisDataModel): void {
  if (act === HAS_WEB_PAGE && h5Url)
    G.pushNamed('/competitionSponsorWebView', WebviewPageRouter.of({ title, url: _addressOf(h5Url) }))
  // An empty items list counts as no article, so no blank page is opened.
  if (act === HAS_ARTICLE && items?.length)
    G.pushNamed('/competitionSponsorsArticle', CompSponsorsArticlePageRouter.of({ title, items }))
}

export function CompSponsorsView({ name, items }: CardProps) {
  return (
    <HomeCard title={name}>
      <div className={styles.logos}>
        {items.map((item, at) => (
          <button key={at} type="button" aria-label={item.title} onClick={() => openSponsor(item)}>
            <CusImgCacheView
              url={item.iconUrl}
              w={Infinity}
              h={Infinity}
              fit="contain"
              defImagePath={Res.noData1}
            />
          </button>
        ))}
      </div>
    </HomeCard>
  )
}
