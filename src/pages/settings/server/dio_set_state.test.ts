/*
 * Checks what `save` stores: the server's config only if the web address has the right form, the
 * proxy text in each case.
 */
import { startLocalService } from '@test/local_service'
import { expect, test } from 'vitest'
import { preferences } from '@/platform/preferences'
import { DioSetState } from './dio_set_state'

test.each([
  ['192.168.0.10:8080', true],
  ['10.0.0.100:80', true],
  ['192.168.1.10', false],
  ['192.168.1.10:8', false],
  ['192.168.1.0:8080', false],
])('the web address %s is saved: %s; the proxy always is', async (address, isSaved) => {
  await startLocalService()
  // Removed first, so that `undefined` at the end proves that this `save` stored no config.
  preferences.remove('api_url')
  const page = new DioSetState({}).mount()
  page.select(true)
  page.edit('proxy', address)
  page.edit('webView', address)
  page.save()
  const saved = expect.objectContaining({ isTest: 1, webViewUrl: `http://${address}/` })
  expect(preferences.getJson('api_url')).toEqual(isSaved ? saved : undefined)
  expect(preferences.getString('proxyAddress')).toBe(address)
})
