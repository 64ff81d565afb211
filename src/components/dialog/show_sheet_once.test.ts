/*
 * Checks on the shared root navigator that sheets opened through the same door are limited only
 * while its code loads, and that each caller gets its own sheet's result.
 */
import { expect, test } from 'vitest'
import { Route, rootNavigator, showPage } from '@/platform/navigator'
import { screen } from '@/platform/screen'
import { showSheetOnce } from './show_sheet_once'

test('a second tap opens no second sheet while the first loads; a page above it opens its own', async () => {
  rootNavigator.entries = [new Route(null)]
  const kinds = () => rootNavigator.routes.map((route) => route.kind)
  const door = screen(async () => ({ default: () => null }))

  // Both calls start before the load has settled, so the second answers undefined.
  const taps = [showSheetOnce<string>(door, {}), showSheetOnce<string>(door, {})]
  await expect.poll(kinds).toEqual(['page', 'sheet'])
  void showPage(null)
  const above = showSheetOnce<string>(door, {})
  await expect.poll(kinds).toEqual(['page', 'sheet', 'page', 'sheet'])

  rootNavigator.pop('above')
  expect(await above).toBe('above')
  // Removes the page in between, which leaves the first sheet on top for 'below'.
  rootNavigator.pop()
  rootNavigator.pop('below')
  expect(await Promise.all(taps)).toEqual(['below', undefined])
})
