/*
 * Shows the shortcuts as swipeable pages of icons in rows of five, with dots below when there is
 * more than one page. The items come from the menus of one view model, or from the items prop
 * while these are missing, and splitList cuts them into pages. Another view model holds the page
 * number, so a swipe goes through turnTo and comes back as the index. A tap runs _open, which
 * hands the item to the class that knows where each shortcut leads.
 */
import { dotsAt } from '@/components/banner/swiper_dots'
import { InkWellColumnView } from '@/components/forms/ink_well_column_view'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { cx } from '@/platform/class_names'
import { useProvider } from '@/platform/notifier'
import { useAction } from '@/platform/view_state'
import { DisplayMenuViewModel, HomeContentRecommendViewModel } from '@/provider/home_notis'
import { Res } from '@/utils/look/res'
import styles from './home_menu_view.module.css'

const COLUMNS = 5

/** The first page is half as large as the others. */
export function splitList<T>(items: readonly T[], size: number): T[][] {
  // Below 2 the first page would be empty, and a size of 0 would keep the loop from ever moving
  // on, so everything goes on one page.
  if (size <= 1) return [[...items]]
  const half = Math.floor(size / 2)
  const pages = [items.slice(0, half)]
  // With 23 items and a size of 10 the pages hold 5, 10 and 8. An empty list still gives one empty
  // page, which the view relies on when it reads pages[current].
  for (let at = half; at < items.length; at += size) pages.push(items.slice(at, at + size))
  return pages
}

async function _open(item: DisDataModel): Promise<void> {
  // Loaded at the first tap, so the pages that module pulls in don't weigh on the menu. A failed
  // load rejects inside action.run.
  const { HomeRecommendMenuActUtil } = await import('./home_recommend_menu_act_util')
  HomeRecommendMenuActUtil.pushWithDisplayDataAct(item)
}

/** The shortcuts, in pages. The kept copy of the last run stands still until the feed has loaded. */
export function HomeMenuView({ items }: { items: readonly DisDataModel[] }) {
  const { menus } = useProvider(HomeContentRecommendViewModel)
  const pager = useProvider(DisplayMenuViewModel)
  const action = useAction()
  const pages = splitList(menus ?? items, 2 * COLUMNS)
  // The kept page number can lie past the end once a shorter menu arrives.
  const current = Math.min(pager.page, pages.length - 1)
  return (
    <section aria-label="快捷入口" className={styles.menu}>
      <CusTabBarV
        index={current}
        onChange={menus && ((page) => pager.turnTo(page))}
        className={cx(styles.pages, pages[current].length > COLUMNS && styles.twoRows)}
      >
        {pages.map((page, at) => (
          <div key={at} className={styles.grid}>
            {page.map((item, cell) => (
              <InkWellColumnView
                key={cell}
                icon={item.iconUrl}
                defImagePath={Res.homeDefaultImg}
                label={item.title}
                w={80}
                fit="contain"
                paddingTop={12}
                className={styles.cell}
                onTap={() =>
                  void action.run(() => _open(item), { failure: '打开失败，请重试', overlay: false })
                }
              />
            ))}
          </div>
        ))}
      </CusTabBarV>
      {pages.length > 1 && (
        <div className={styles.dots}>
          {dotsAt(current, pages.length).map((style, at) => (
            <i key={at} style={style} />
          ))}
        </div>
      )}
    </section>
  )
}
