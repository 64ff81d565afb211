/*
 * Checks navigation, the consent flow and the password dialogs against the real `rootNavigator`,
 * whose route stack shows which dialogs are open. `G.pop` plays the user's answer to the topmost
 * one. The flag for a refused consent is module state that `beforeEach` doesn't reset.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Route, rootNavigator } from '@/platform/navigator'
import { toastOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { RequestURLCached } from '@/request/request_url_cached'
import { G } from '@/utils/g'

beforeEach(() => {
  rootNavigator.entries = [new Route(null, { name: '/index' })]
  // `/votebar` plays the screen that does not exist.
  rootNavigator.onGenerateRoute = (name) => (name === '/votebar' ? undefined : new Route(null, { name }))
  RequestURLCached.init()
})

const names = () => rootNavigator.routes.map((route) => route.name)

test('tab routes replace, others push, and a screen that does not exist says so', () => {
  G.pushNamed('/about')
  G.pushNamed('/match')
  G.pushNamed('/index')
  G.pushNamed('/votebar')
  // `/about` went on top, `/match` took its place, `/index` was pushed, and `/votebar` added
  // nothing.
  expect(names()).toEqual(['/index', '/match', '/index'])
  expect(toastOverlay.value?.message).toBe('该功能暂未开放')
})

test('consent: closing records nothing, a refusal stops features from asking, acceptance is saved', async () => {
  const work = vi.fn()
  const answer = async (result?: boolean) => {
    G.pop(result)
    // Lets the code that awaits the dialog run before the saved config is read.
    await G.sleep(0)
    return preferences.getJson('api_url')
  }
  expect(G.tryCheckUserClause({ consentCallback: work })).toBe(false)
  expect(await answer()).toBeUndefined()

  G.tryCheckUserClause({ consentCallback: work })
  expect(await answer(false)).toMatchObject({ checkProtocol: 0 })
  G.tryCheckUserClause({ consentCallback: work })
  // After the refusal no dialog opens, only the toast.
  expect(rootNavigator.canPop()).toBe(false)
  expect(toastOverlay.value?.message).toContain('请先去设置')
  expect(work).not.toHaveBeenCalled()

  // This way of asking opens the dialog in spite of the earlier refusal.
  const checked = G.checkUserClause()
  expect(await answer(true)).toMatchObject({ checkProtocol: 1 })
  expect(await checked).toBe(true)
  expect(G.tryCheckUserClause({ consentCallback: work })).toBe(true)
  expect(work).toHaveBeenCalledOnce()
})

test('calls that need the password together share one dialog', async () => {
  const answers = Promise.all([G.showPwdDialog(), G.showPwdDialog()])
  expect(rootNavigator.routes).toHaveLength(2)
  G.pop('1234')
  expect(await answers).toEqual(['1234', '1234'])
  void G.showPwdDialog()
  // The first dialog is gone, so this call opens a new one: again the start page and one dialog.
  expect(rootNavigator.routes).toHaveLength(2)

  // A notification opens another protected match over the one that is still being asked for.
  const { topPage } = rootNavigator
  G.pushNamed('/about')
  const above = Promise.all([G.showPwdDialog(), G.showPwdDialog()])
  void G.showPwdDialog(topPage)
  // Start page, first dialog, `/about` and its dialog. The call for `topPage` joined the dialog
  // already open there instead of adding a fifth route.
  expect(rootNavigator.routes).toHaveLength(4)
  G.pop('5678')
  expect(await above).toEqual(['5678', '5678'])
})

test('a password cannot add parameters to a web address', () => {
  G.setCompetitionPwd({ id: 5, sportType: 0 }, 'a&b=')
  expect(G.getCompPwdH5Param({ id: 5, sportType: 0 })).toBe('&accessPassword=a%26b%3D')
  // The same id under another sport has no password: both together form the key.
  expect(G.getCompPwdH5Param({ id: 5, sportType: 1 })).toBe('')
})
