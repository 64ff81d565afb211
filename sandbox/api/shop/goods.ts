/*
 * Serves a fixed list of shop goods, a page at a time. The goods are the same for every caller;
 * the related type and id must be sent and are merely copied into each row.
 */
import type { Handlers } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { pictureUrl } from '../../storage/files.ts'

const PAGE_SIZE = 8
const SHOP_APP = 'wx0000000000korvel'

/** In yuan. The last is sold only at the ground, so it has no page to open. */
const GOODS: [string, number][] = [
  ['主场球衣 速干透气 可印名字和号码', 129],
  ['比赛用球 5号 热粘合', 199.9],
  ['助威围巾 双面提花', 35],
  ['运动水壶 750毫升', 29.5],
  ['客场球衣 球迷版', 99],
  ['训练用球 耐磨 适合人造草', 79],
  ['冠军纪念围巾 限量发售 附赠全队签名卡和收藏礼盒，每人限购两条，售完即止', 88],
  ['保温水壶 不锈钢', 69],
  ['儿童球衣 套装', 89],
  ['签名纪念球', 520],
  ['守门员球衣 长袖', 149],
  ['现场领取 观赛围巾', 12.5],
]

export const handlers: Handlers = {
  VShopGoodsList(call) {
    const owner = {
      relatedType: call.requireInt('relatedType'),
      relatedTypeID: call.requireText('relatedTypeID'),
    }
    // The id is the position from 1, so inserting a row renumbers those after it. Spreading false
    // adds nothing, which leaves the last row without appID and url.
    const goods = GOODS.map(([goodsTitle, goodsPrice], n) => ({
      ...owner,
      id: String(n + 1),
      goodsTitle,
      goodsPrice,
      goodsPhoto: pictureUrl(call.origin, 'goods', goodsTitle),
      ...(n < GOODS.length - 1 && { appID: SHOP_APP, url: `pages/goods/detail?id=${n + 1}` }),
    }))
    return pageByNumber(goods, call.int('page'), PAGE_SIZE)
  },
}
