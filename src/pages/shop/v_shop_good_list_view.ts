import { screen } from '@/platform/screen'

/** The shop tab of a match, a competition or a live room. */
export const VShopGoodListView = screen(() => import('./v_shop_good_list_body'))
