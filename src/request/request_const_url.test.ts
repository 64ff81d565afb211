/*
 * Walks one share address through its three sources in turn. The steps share the static caches of
 * the launch reply and the address config, so each builds on what the one before has set.
 */
import { expect, test, vi } from 'vitest'
import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { settings } from '@/common/settings'
import { ApiUrlConfigModel } from '@/models/config/api_url_config_model'
import { LaunchPageModel } from '@/models/config/launch_page_model'
import { RequestConstUrl } from './request_const_url'
import { RequestURLCached } from './request_url_cached'

test("a share page is the server's choice, else on the saved web app, else on the built-in one", () => {
  vi.spyOn(settings, 'test', 'get').mockReturnValue({ ...settings.test, webUrl: 'http://dev.test/' })
  // An empty `h5Url` counts as none, so `isTest` 1 leads to the mocked test `webUrl`.
  RequestURLCached.apiConfig = ApiUrlConfigModel.of({ isTest: 1, h5Url: '' })
  expect(RequestConstUrl.getMatchShareUrl()).toBe(
    'http://dev.test/tovaweb/index.html#/pagesLive/MatchDetails/index',
  )

  RequestURLCached.apiConfig.h5Url = 'https://h5.test/'
  StartUpAppCached.launch = LaunchPageModel.fromJson({ configData: { matchH5ShareUrl: 'https://m.test/' } })
  expect(RequestConstUrl.getMatchShareUrl()).toBe('https://m.test/')
  // The launch reply names a match page only, so the live room link falls back to `h5Url` plus its
  // route.
  expect(RequestConstUrl.getLiveShareUrl()).toBe('https://h5.test/#/pagesLive/LiveRoom/index')
})
