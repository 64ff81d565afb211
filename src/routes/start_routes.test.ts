/*
 * Runs startRoute on whole start texts with getRoutes replaced, so that the name, the arguments
 * and the toast can be compared without a real screen.
 */
import { expect, test, vi } from 'vitest'
import { Route } from '@/platform/navigator'
import { toastOverlay } from '@/platform/overlay'
import { RoutersConfig } from './routers_config'
import { startRoute } from './start_routes'

test.each([
  ['/login', { name: '/login' }, undefined],
  ['/userHomePage?1003', { name: '/mineFollow', arguments: { userID: '1003', tabIndex: 0 } }, undefined],
  ['/shortVideoPlayer?{"title":"a?b"}', { name: '/shortVideo', arguments: [{ title: 'a?b' }] }, undefined],
  ['/shortVideoPlayer?{', undefined, '无法打开该链接'],
  ['/about', undefined, undefined],
])('with every screen in the table, the start route %s', (text, route, message) => {
  vi.spyOn(RoutersConfig, 'getRoutes').mockImplementation(
    (name, ...[args]) => new Route(null, { name, arguments: args }),
  )
  expect({ route: startRoute(text), message: toastOverlay.value?.message }).toMatchObject({ route, message })
})
