/*
 * Checks what `LaunchPageModel.fromJson` does beyond copying fields: sorting, dropping tabs and
 * judging advert addresses.
 */
import { expect, test } from 'vitest'
import { LaunchPageModel } from './launch_page_model'

const tabs = (...types: (number | null)[]) => types.map((tabType) => ({ tabType }))

test('wallet tabs are sorted and home tabs of unknown types dropped', () => {
  // The null type counts as 0, which isn't a home type, so that tab goes along with 7 and 0. 6
  // stays ahead of 1 because home tabs, unlike wallet tabs, aren't sorted.
  const launch = LaunchPageModel.fromJson({ walletTabs: tabs(10, 2, 1), indexTabs: tabs(6, 7, null, 0, 1) })
  expect(launch.walletTabs).toMatchObject(tabs(1, 2, 10))
  expect(launch.indexTabs).toMatchObject(tabs(6, 1))
})

test('without a usable home tab there is no list, so that the built-in tabs show', () => {
  expect(LaunchPageModel.fromJson({ indexTabs: tabs(9) }).indexTabs).toBeUndefined()
})

test('only web addresses of notices may be opened', () => {
  const advertData = ['https://a.test', 'javascript:alert(1)', null].map((webUrl) => ({ webUrl }))
  const valid = LaunchPageModel.fromJson({ advertData }).advertData?.map((advert) => advert.hasValidWebUrl)
  expect(valid).toEqual([true, false, false])
})
