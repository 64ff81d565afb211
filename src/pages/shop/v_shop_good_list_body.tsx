/*
 * Lists the goods of a match, competition or live room, page by page, as tappable cards. The body
 * feeds a paged list from the shop request, and that list drives the view, which draws a card per
 * item. A tap on a card leads to the mini program that the item names.
 */
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { VGoodListModel } from '@/models/live/v_good_list_model'
import { WebViewOpenApp } from '@/pages/webview/open_app'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import styles from './v_shop_good_list_body.module.css'

interface Props {
  sportType?: number
  /** What the goods belong to: 1 a match, 2 a competition, 3 a live room. */
  relatedType: 1 | 2 | 3
  relatedTypeID?: string
}

export default function VShopGoodListBody({ sportType, relatedType, relatedTypeID }: Props) {
  // The owner's type and ID form the query of the list, and the request sends them along with the
  // page number.
  const goods = usePagedList<VGoodListModel>({
    query: [relatedType, relatedTypeID],
    async request({ page }) {
      const reply = await new RequestTool().match.getVShopGoodsList({
        page,
        relatedType,
        relatedTypeID,
        sportType,
      })
      // A good reply without a list counts as an empty page, while a failed reply gives undefined,
      // so the two stay distinguishable.
      return reply.ok ? (reply.list(VGoodListModel) ?? []) : undefined
    },
  })
  return (
    <PagedListView
      list={goods}
      className={styles.list}
      renderItem={(item, at) => <Goods item={item} isFirst={at === 0} />}
    />
  )
}

function Goods({ item, isFirst }: { item: VGoodListModel; isFirst: boolean }) {
  // Without an appID a tap does nothing. A missing price shows as 0, any other goes through
  // formatNumToStr with 2.
  const { appID, url, goodsPrice } = item
  return (
    <div className={styles.row} data-first={isFirst || undefined}>
      <button
        type="button"
        className={styles.card}
        onClick={() => appID && WebViewOpenApp.openWXMinProgram(appID, false, url)}
      >
        <CusImgCacheView url={item.goodsPhoto} w={174} h={176} fit="cover" borderRadius={10} />
        <span className={styles.texts}>
          <span className="clamp">{item.goodsTitle}</span>
          <span className={styles.price}>
            ￥<b>{goodsPrice === undefined ? '0' : G.formatNumToStr(goodsPrice, 2)}</b>
          </span>
        </span>
      </button>
    </div>
  )
}
