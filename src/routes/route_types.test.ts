/*
 * Checks the route table twice: the compiler tests the calls of `G` against the declared
 * signatures, and fake screens test how arguments, results and unknown names behave at run time.
 */
import { fakeScreens } from '@test/fake_screens'
import { expect, expectTypeOf, test } from 'vitest'
import { G } from '@/utils/g'
import { CompPageRouter } from './entity/competition_routers'
import { TeamDetailsPageRouter } from './entity/team_routers'
import { generateRoute } from './routers_config'

test('a wrong call fails the type check', () => {
  // The function is never called, so no page is pushed. An expected error that doesn't occur fails
  // the type check.
  expectTypeOf(() => {
    G.pushNamed('/teamFans', new TeamDetailsPageRouter())
    // @ts-expect-error another record, though all fields of both are optional
    G.pushNamed('/teamFans', new CompPageRouter())
    // @ts-expect-error no argument
    G.pushNamed('/teamFans')
    // @ts-expect-error it takes none
    G.pushNamed('/about', 1)
    // @ts-expect-error no such name
    G.pushNamed('/playerDetails')
    return G.pushNamedCallBack('/homeCustomerView')
  }).returns.resolves.toEqualTypeOf<number | undefined>()
})

test('a screen gets its argument, and its opener what it is closed with', async () => {
  const screens = fakeScreens('/index')
  const result = G.openRoute('/homeCustomerView', false)
  expect(screens.topArguments()).toBe(false)
  G.pop(2)
  expect(await result).toBe(2)
})

// Names match exactly, slash and case included. Plain objects inherit 'constructor', so a bare
// lookup by name would find something there.
test.each(['/playerDetails', 'constructor', '/INDEX'])('%s is no route', (name) => {
  expect(generateRoute(name)).toBeUndefined()
})
