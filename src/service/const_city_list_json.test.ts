/*
 * Follows the city list through its sources, which are the cache, the server and the built-in
 * list, and counts the requests this takes.
 */
import { startLocalService } from '@test/local_service'
import { expect, test, vi } from 'vitest'
import { AppBarCacheTool } from '@/cache/app_bar_cache_tool'
import { HttpClient } from '@/request/http_client'
import { Reply } from '@/request/reply'
import { ConstCityListJson } from './const_city_list_json'

test("the server's list is fetched once and then comes from the cache", async () => {
  await startLocalService()
  const post = vi.spyOn(HttpClient.prototype, 'post')
  // Both calls start while the list is empty; the second gets the promise that the first left in
  // _loading, so one request serves them.
  await Promise.all([ConstCityListJson.initCityData(), ConstCityListJson.city])
  await ConstCityListJson.initCityData()
  const province = (await ConstCityListJson.city).find(({ name }) => name === '浙江省')
  expect(province?.list?.[0]).toMatchObject({ id: '330100', code: '330100', name: '杭州市', isHot: true })
  expect(post).toHaveBeenCalledOnce()
})

test('an empty answer is asked again; a refusal gives the built-in list, which is not saved', async () => {
  vi.spyOn(HttpClient.prototype, 'post')
    .mockResolvedValueOnce(new Reply({ code: 200, data: [] }))
    .mockResolvedValueOnce(new Reply({ code: 500 }))
  await ConstCityListJson.initCityData()
  // The empty answer left no cities, so this read loads again and meets the refusal.
  const provinces = await ConstCityListJson.city
  expect(provinces).toHaveLength(34)
  expect(provinces[0].list?.[0].list?.[0]).toMatchObject({ name: '东城区', id: '110101' })
  expect(new AppBarCacheTool().getCityDataCache()).toEqual([])
})
