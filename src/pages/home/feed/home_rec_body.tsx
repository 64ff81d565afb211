/*
 * Draws the recommend feed as one flat list of keyed rows. HomeRecState holds the sections,
 * already narrowed by acceptRecommended; on a render _rowsOf turns them into views by display
 * type, and FeedList receives those together with the state. The advert the state has picked is
 * joined to the banner's items only here, so the sections themselves don't carry it.
 */
import type { ReactNode } from 'react'
import { OfflineNotice } from '@/components/bars/offline_notice'
import { DisplayType } from '@/components/display/display_type'
import type { LoadOptions } from '@/components/lists/loader'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { GroupDataModel } from '@/models/content/feed_models'
import { useViewState } from '@/platform/view_state'
import { DisHeaderView } from './dis_header_view'
import { DisItemView } from './dis_item_view'
import { FeedList } from './feed_list'
import { HomeRecState } from './home_rec_state'
import { itemsOf, typeOf } from './sections'

/** Kept sections that stay after a failure need no word about it. */
const OPTIONS: LoadOptions = { failure: '' }

/**
 * The first block decides the type for the whole section. Competition matches then get a row per
 * block, hot matches use the first block alone, and the default gives a row per item of the first
 * block.
 */
function _rowsOf(section: GroupDataModel, advert: DisDataModel | undefined): ReactNode[] {
  const displayType = typeOf(section)
  const { list: blocks = [] } = section
  const items = itemsOf(section)
  const header = <DisHeaderView group={section} />
  switch (displayType) {
    case DisplayType.banner:
      // The advert goes ahead in a new array: three banner items become four views, while the
      // section's own list stays at three, so the next render can't add the advert twice.
      return [<DisItemView key="all" displayType={displayType} items={advert ? [advert, ...items] : items} />]
    case DisplayType.menu:
      return [<DisItemView key="all" displayType={displayType} items={items} />]
    case DisplayType.knowledge:
      return [header, <DisItemView key="all" displayType={displayType} items={items} />]
    case DisplayType.hotMatches:
      return [header, <DisItemView key="all" displayType={displayType} block={blocks[0]} />]
    case DisplayType.competitionMatches:
      return [
        header,
        ...blocks.map((block) => (
          <DisItemView key={block.groupKey} {...{ displayType, block }} isLast={block === blocks.at(-1)} />
        )),
      ]
    default:
      return [
        header,
        ...items.map((item) => (
          <DisItemView key={item.contentID} {...{ displayType, item }} isLast={item === items.at(-1)} />
        )),
      ]
  }
}

export default function HomeRecBody() {
  const state = useViewState(HomeRecState, OPTIONS)
  // The place is part of the key because two sections may share a type. The second row of the
  // third section gets 2, then its type, then 1.
  const rows = state.groups.flatMap((section, place) =>
    _rowsOf(section, state.bannerAdvert).map((view, at) => ({
      key: `${place} ${typeOf(section)} ${at}`,
      draw: () => view,
    })),
  )
  return (
    <>
      <OfflineNotice isStale={state.isStale && state.phase === 'ready'} />
      <FeedList state={state} rows={rows} />
    </>
  )
}
