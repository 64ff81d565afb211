/*
 * Draws the same-city feed: a header for each section, followed by the rows that _cardsOf makes
 * for its type. HomeSameCityState owns the sections and lengthens the city news when FeedList asks
 * for more, so the rows are worked out again from state.groups on each render. Row keys must
 * therefore stay the same for blocks that were already there.
 */
import type { ReactNode } from 'react'
import { contentIDOf } from '@/components/content/content_list'
import { FindListItemView } from '@/components/content/find_list_item_view'
import { DisplayType } from '@/components/display/display_type'
import type { LoadOptions } from '@/components/lists/loader'
import type { GroupDataModel } from '@/models/content/feed_models'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { CityItemView } from './city_item_view'
import { DisHeaderView } from './dis_header_view'
import styles from './feed.module.css'
import { FeedList, type FeedRow } from './feed_list'
import { CITY_NEWS_KEY, HomeSameCityState } from './home_same_city_state'
import { itemsOf, typeOf } from './sections'

const OPTIONS: LoadOptions = { shows: 'content', goesOn: true }

/**
 * Items come from the first block, but the default case walks all blocks, which is how pages added
 * to the city news appear. A type that returns no rows here still has its header, since
 * HomeSameCityBody adds that itself.
 */
function _cardsOf(section: GroupDataModel): FeedRow[] {
  const displayType = typeOf(section)
  const items = itemsOf(section)
  const row = (key: unknown, draw: () => ReactNode) => ({ key: String(key), draw })
  switch (displayType) {
    case DisplayType.competitionMatches:
      return []
    case DisplayType.hotCompetition:
      return items.map((item, at) =>
        row(at, () => <CityItemView key={item.contentID} {...{ displayType, item }} />),
      )
    case DisplayType.anchors:
    case DisplayType.hotTeams:
    case DisplayType.hotPlayers:
    case DisplayType.hotOrganisations:
      // These types share one row for all their items, so an empty list must give no row rather
      // than an empty card.
      return items.length > 0 ? [row('all', () => <CityItemView {...{ displayType, items }} />)] : []
    default:
      // Blocks without data go before the numbering, so the first one shown has index 0 and gets
      // no divider even if an empty block preceded it. A block without a content ID falls back to
      // its index, such as #2, and the sign keeps that apart from an ID of 2.
      return (section.list ?? [])
        .filter((block) => block.displayDatas?.length)
        .map((block, at) =>
          row(contentIDOf(block) ?? `#${at}`, () => (
            <>
              {at > 0 && <hr className={styles.divider} />}
              <FindListItemView group={block} cardClassName={cx(styles.post, at === 0 && styles.firstPost)} />
            </>
          )),
        )
  }
}

export default function HomeSameCityBody() {
  const state = useViewState(HomeSameCityState, OPTIONS)
  const rows = state.groups.flatMap((section, place) => {
    // The city news grows in place as the reader scrolls, and its header is the one told to hide
    // the link to more.
    const hideMore = section.groupKey === CITY_NEWS_KEY
    const header = {
      key: 'header',
      draw: () => <DisHeaderView group={section} hideMore={hideMore} isSameCity />,
    }
    // Keys from _cardsOf are unique within a section at best: two sections both have a header, and
    // several may have a row 0. The place in front makes them 3 header and 4 header.
    return [header, ..._cardsOf(section)].map(({ key, draw }) => ({ key: `${place} ${key}`, draw }))
  })
  return <FeedList state={state} rows={rows} onLoading={() => void state.loadMore()} />
}
