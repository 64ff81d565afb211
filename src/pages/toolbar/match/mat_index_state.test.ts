/*
 * Tests which menus the match tab offers and which one is open, as the chosen sport changes and as
 * other parts of the app ask for the tab. Both arrive as events, so the helpers fire one and then
 * yield once before the state is read.
 */
import { expect, test } from 'vitest'
import { AppBarMatchEBModel, CusSportTypeEBModel } from '@/common/events'
import { ExtensionMatMenuType } from '@/common/match_menus'
import { HomeCusDataModel } from '@/models/config/home_cus_data_model'
import { G } from '@/utils/g'
import { MatIndexView } from '../mat_index_view'
import { NavigationState } from '../toolbar_state'
import { MatIndexState } from './mat_index_state'

/**
 * The global sport type is updated before the event, because the listener reads it from there and
 * not from the event.
 */
async function choose(sportType: number) {
  HomeCusDataModel.of({ sportType }).save()
  G.setCustomSportType()
  G.eventBus.fire(CusSportTypeEBModel.of({ sportType }))
  await G.sleep(0)
}

const tabsOf = ({ menuList, currentIndex }: MatIndexState) =>
  menuList.map((menu, at) => (at === currentIndex ? '*' : '') + ExtensionMatMenuType.name(menu)).join(' ')

test('the menus follow the chosen sport, and the open one stays open while it exists', async () => {
  await choose(0)
  const state = new MatIndexState({}).mount()
  expect(tabsOf(state)).toBe('关注 *推荐 足球 活动')
  // 足球 is open, but sport 1 has no such menu, so 推荐 opens instead.
  state.select(2)
  await choose(1)
  expect(tabsOf(state)).toBe('关注 *推荐 篮球 活动')
  // 活动 moves from index 3 to 5 when two more menus come in before it; the menu is followed, not
  // the number.
  state.select(3)
  await choose(2)
  expect(tabsOf(state)).toBe('关注 推荐 足球 篮球 其他 *活动')
  state.unmount()
})

test('a request for the match tab opens the recommended matches, whether the tab is built or not', async () => {
  const ask = async (tabIndex: number) => {
    G.eventBus.fire(AppBarMatchEBModel.of({ tabIndex }))
    await G.sleep(0)
  }
  // No match tab exists yet for the first request, so the shell has to replace this 3 for the new
  // state to start on 1.
  MatIndexView.index = 3
  const shell = new NavigationState({}).mount()
  await ask(1)
  const state = new MatIndexState({}).mount()
  expect(state.currentIndex).toBe(1)

  state.select(0)
  // A request for another tab must leave the open menu alone.
  await ask(3)
  expect(state.currentIndex).toBe(0)
  await ask(1)
  expect(state.currentIndex).toBe(1)
  state.unmount()
  shell.unmount()
})
