/*
 * Checks how picture addresses on the service's own host get their style parameter, which
 * addresses are left alone, and that results are remembered within a limit. The memo is shared by
 * the whole class, so it is emptied before each test; otherwise one case could be answered from
 * another.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { settings } from '@/common/settings'
import { ImgUrlProcessTool } from './img_url_process_tool'

const OWN = 'https://img.test:8443'

beforeEach(() => {
  vi.spyOn(settings, 'storageUrls', 'get').mockReturnValue([`${OWN}/storage/`])
  ImgUrlProcessTool.imageUrls.clear()
})

// Row one loses its old style and its fragment, while %26 stays encoded.
test.each([
  ['/a.png?x-oss-process=old&k=a%26b#top', false, '/a.png?k=a%26b&x-oss-process=s'],
  ['/a.GIF', false, '/a.GIF?x-oss-process=s_2png'],
  ['/a.gif', true, '/a.gif?x-oss-process=s'],
])('imageProcess of %s, animated: %s', (path, showGig, result) => {
  expect(ImgUrlProcessTool.imageProcess(OWN + path, 's', showGig)).toBe(OWN + result)
})

test.each([
  ['/a.png', false, '/a.png?x-oss-process=style/t_400_600_limit'],
  ['/a.png?picPro=0', false, '/a.png?picPro=0&x-oss-process=s'],
  ['/a.png?picPro=0&picType=1', false, '/a.png?picPro=0&picType=1&x-oss-process=s_2png'],
  ['/a.gif', true, '/a.gif'],
])('imageProcessCut of %s, animated: %s', (path, showGig, result) => {
  expect(ImgUrlProcessTool.imageProcessCut(OWN + path, 's', showGig)).toBe(OWN + result)
})

test('foreign, local and broken addresses are not rewritten', () => {
  // The third address has the own host only in its query, and the port of the fourth can't be
  // parsed.
  for (const url of [undefined, '/a.png', `https://other.test/?from=${OWN}/a.png`, 'https://img.test:x/']) {
    expect(ImgUrlProcessTool.imageProcess(url, 's')).toBe(url)
  }
  expect(ImgUrlProcessTool.imageProcessCut('https://other.test/a.png', 's')).toBe('https://other.test/a.png')
  expect(ImgUrlProcessTool.imageProcessCut('/a.png', 's')).toBe('')
})

test('results are remembered under their key, within a limit', () => {
  const result = ImgUrlProcessTool.imageProcess(`${OWN}/a.png`, 's')
  expect(ImgUrlProcessTool.imageUrls.get(`${OWN}/a.png,s,false`)).toBe(result)
  // The lookup that finds 1001 entries empties the memo, so 500 are left at the end.
  for (let i = 0; i < 1500; i++) ImgUrlProcessTool.imageProcess(`${OWN}/${i}.png`, 's')
  expect(ImgUrlProcessTool.imageUrls.size).toBeLessThan(1000)
})
