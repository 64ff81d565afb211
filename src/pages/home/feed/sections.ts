/*
 * Reads and reshapes the sections of the home feeds, which are groups of blocks that hold items.
 * Both feeds use typeOf and itemsOf to choose what to draw. The recommend feed first puts the
 * followed competitions in with insertFollowed and then passes the result through
 * acceptRecommended, which also publishes what the menu offers. The sections are changed in place,
 * so callers must hand over ones they own.
 */
import { TaskCenterEBModel } from '@/common/events'
import { FavType } from '@/common/fav_type'
import { MenuAct } from '@/common/menu_act'
import { DisplayType } from '@/components/display/display_type'
import { type DisGroupModel, GroupDataModel } from '@/models/content/feed_models'
import { Platform } from '@/platform/host'
import { askRelations } from '@/service/relation_service'
import { G } from '@/utils/g'

const FOLLOWED_KEY = 'hotcomptionlive'
/** What the followed competitions come after: the first of these that the feed has. */
const FOLLOWED_AFTER = ['hotcomption', 'hotmatch', 'menus']
/** The targets that a banner's tap knows. */
const BANNER_ACTS = [
  33, 40, 1002, 1003, 1004, 1007, 1009, 1010, 1011, 1012, 1014, 1017, 1018, 1019, 1020, 1021, 1022,
]

/**
 * A section has no type of its own: its first block speaks for it, and a section without blocks
 * gives undefined.
 */
export const typeOf = (section: GroupDataModel) => section.list?.[0]?.displayType
/** Those of its first block. */
export const itemsOf = (section: GroupDataModel) => section.list?.[0]?.displayDatas ?? []
/**
 * Unlike itemsOf, this gathers the items of all blocks, and blocks without data add nothing.
 */
const _allItems = ({ list = [] }: GroupDataModel) => list.flatMap(({ displayDatas = [] }) => displayDatas)

/**
 * Changes the sections array itself and returns nothing. With no followed competitions it leaves
 * the array as it is, including a section of that key that the server sent.
 */
export function insertFollowed(blocks: DisGroupModel[], sections: GroupDataModel[]): void {
  if (blocks.length === 0) return
  // A section that was already sent keeps its place and name and gets new blocks, so the feed
  // doesn't show the followed competitions twice.
  const sent = sections.findLast(({ groupKey }) => groupKey === FOLLOWED_KEY)
  if (sent) {
    sent.list = blocks
    return
  }
  const places = FOLLOWED_AFTER.map((key) => sections.findIndex(({ groupKey }) => groupKey === key))
  const after = places.find((at) => at >= 0)
  const section = GroupDataModel.of({ groupName: '关注赛事', groupKey: FOLLOWED_KEY, list: blocks })
  sections.splice(after ? after + 1 : sections.length, 0, section)
}

/**
 * Drops the items whose act isn't listed, then the blocks this has emptied. An item without an act
 * counts as 0, which BANNER_ACTS lacks: of the acts 33, 5 and none, a banner keeps just 33.
 */
function _keepActs(section: GroupDataModel, acts: readonly number[]): void {
  for (const block of section.list ?? []) {
    block.displayDatas = block.displayDatas?.filter(({ act = 0 }) => acts.includes(act))
  }
  section.list = section.list?.filter((block) => block.displayDatas?.length)
}

/** Other screens offer the task centre and the insurance only where the menu does. */
function _takeMenu(section: GroupDataModel): void {
  const sellsInsurance = !Platform.isAndroid || G.isAndroidChannelKVL()
  _keepActs(
    section,
    Object.values(MenuAct).filter((act) => sellsInsurance || act !== MenuAct.insurance),
  )
  // Read after _keepActs, so an insurance item that was filtered out leaves no address behind for
  // other screens.
  const items = _allItems(section)
  G.setHasTaskCenter(items.some(({ act }) => act === MenuAct.taskCenter))
  G.setInsuranceUrl(items.findLast(({ act }) => act === MenuAct.insurance)?.h5Url ?? '')
  // Fired last, so that a listener reading the two values finds those of this menu.
  G.eventBus.fire(new TaskCenterEBModel())
}

/** The sections that the recommend feed can show, without the items that lead nowhere. */
export function acceptRecommended(sections: GroupDataModel[]): GroupDataModel[] {
  return sections.filter((section) => {
    // Tested before any filtering, and on the first block alone: a section whose first block is
    // empty goes even if later ones have items.
    if (itemsOf(section).length === 0) return false
    switch (typeOf(section)) {
      case DisplayType.banner:
      case DisplayType.hotActivity:
        _keepActs(section, BANNER_ACTS)
        return true
      case DisplayType.menu:
        _takeMenu(section)
        return true
      case DisplayType.hotCompetition:
      case DisplayType.competitionMatches:
      case DisplayType.hotMatches:
      case DisplayType.special:
      case DisplayType.knowledge:
      case DisplayType.competitionRanking:
      case DisplayType.newsFlash:
        return true
      // A type without a case is dropped before HomeRecBody sees it, so a new kind of section has
      // to be listed here to be shown at all.
      default:
        return false
    }
  })
}

/** Asks which of the hot competitions the user follows: the feed is the same for everybody. */
export async function askFollowedCompetitions(sections: GroupDataModel[]): Promise<void> {
  // Looks at all blocks, not just the first, and takes the first section with a match. Without
  // one, the list of things to ask about is empty.
  const section = sections.find(({ list }) =>
    list?.some((block) => block.displayType === DisplayType.hotCompetition),
  )
  const items = section ? _allItems(section) : []
  const things = items.flatMap(({ contentID: id, sportType }) =>
    id ? { type: FavType.competition, id, sportType } : [],
  )
  // A failure is logged and swallowed, so the recommend feed, which waits for this together with
  // the followed competitions, still loads.
  await askRelations(things).catch(console.warn)
}
