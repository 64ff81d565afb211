/*
 * Tests the watch history through the buttons of the `store` gallery entry, whose SQLite engine
 * runs in a worker and keeps its files in the browser's private file system. `watch` adds 50
 * matches and `expectWatched` reads the total back, so the expected numbers are multiples of 50.
 * Tabs made by `anotherTab` share one context, and with it storage and locks, while each test has
 * a phone of its own. Faults are brought in from outside: routes change or block the worker and
 * the engine, and files are overwritten in place.
 */
import loadSqlite from '@sqlite.org/sqlite-wasm'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { tableDefinition } from '@/db/schema'
import { openStop, useApp } from './support/app'
import { hide } from './support/background'
import { toast, toasts } from './support/toasts'

const app = useApp()

const press = (page: Page, name: string) => page.getByRole('button', { name }).click()

/**
 * Presses once and then polls the element labelled like the button. The press must not be
 * repeated, since another `watch` would add 50 more.
 */
async function expectAnswer(page: Page, name: string, answer: number): Promise<void> {
  await press(page, name)
  await expect.poll(() => page.getByLabel(name).textContent()).toBe(String(answer))
}

const watch = (page: Page) => expectAnswer(page, 'watch 50 matches', 50)
const expectWatched = (page: Page, count: number) => expectAnswer(page, 'count watched', count)

/** For writes that are still on their way. */
async function expectWatchedSoon(page: Page, count: number): Promise<void> {
  // Counts anew on each poll, because an answer given before the writes arrive would stay too low.
  const counted = () =>
    press(page, 'count watched').then(() => page.getByLabel('count watched').textContent())
  await expect.poll(counted).toBe(String(count))
}

async function anotherTab(page: Page): Promise<Page> {
  const tab = await page.context().newPage()
  await tab.goto(page.url())
  return tab
}

test('the history outlives reloads, and the engine loads only when it is needed', async () => {
  const page = await app.gallery('store')
  // A worker at this point would mean that the engine loads with the page, before anything asks
  // for it.
  expect(page.workers()).toEqual([])
  for (const total of [50, 100, 150]) {
    await watch(page)
    await page.reload()
    await expectWatched(page, total)
  }
})

test('tabs share one history, also when the one that holds the file closes in mid-write', async () => {
  const first = await app.gallery('store')
  await watch(first)
  const [second, third] = await Promise.all([anotherTab(first), anotherTab(first)])
  await Promise.all([watch(second), watch(third)])
  await expectWatched(first, 150)
  // The first tab has the worker, and the other two wrote their 100 matches through it.
  expect([...second.workers(), ...third.workers()]).toEqual([])

  await press(second, 'watch 50 matches')
  await press(third, 'watch 50 matches')
  // Neither press was waited for, so the tab with the file goes while writes may be under way. The
  // 250 below is 150 and twice 50: none lost, none stored twice.
  await first.close()
  await expectWatchedSoon(third, 250)
  await third.reload()
  await expectWatched(third, 250)
})

test('a tab that is hidden lets go of the file', async () => {
  const first = await app.gallery('store')
  const locks = () => first.evaluate(async () => (await navigator.locks.query()).held?.length)
  await watch(first)
  expect(await locks()).toBe(1)
  await hide(first, true)
  await expect.poll(locks).toBe(0)
  await expect.poll(() => first.workers()).toEqual([])
  await watch(await anotherTab(first))
  // The first tab is still hidden and has no worker, yet it counts the 50 that the other tab added
  // to its own.
  await expectWatched(first, 100)
})

test('where storage is refused the user is told, and the run goes on in memory', async () => {
  const page = await app.gallery('store')
  // Init scripts don't run in workers, so the refusal is put in front of the worker's own code as
  // it is delivered.
  await page.context().route(/\/worker-[^/]*\.js$/, async (route) => {
    const refuse =
      "navigator.storage.getDirectory = () => Promise.reject(new DOMException('no', 'SecurityError'));"
    const response = await route.fetch()
    await route.fulfill({ response, body: refuse + (await response.text()) })
  })
  await watch(page)
  await toast(page, '本地存储不可用')
  await expectWatched(page, 50)
})

test('what is watched offline before the engine has loaded is stored, without a word, once back online', async () => {
  const page = await app.gallery('store')
  await page.context().setOffline(true)
  await page.waitForFunction(() => !navigator.onLine)
  await expectAnswer(page, 'watch 50 matches', 0)
  expect(await toasts(page)).toEqual([])
  await page.context().setOffline(false)
  // Nobody presses `watch` again: the write that answered 0 was kept and carried out once the
  // connection was back.
  await expectWatchedSoon(page, 50)
})

test('an engine that could not be loaded fails the write aloud and is tried again', async () => {
  const page = await app.gallery('store')
  await page.context().route('**/*.wasm', (route) => route.abort())
  await expectAnswer(page, 'watch 50 matches', 0)
  await toast(page, '本地记录保存失败')
  await page.context().unrouteAll()
  await watch(page)
  // 50 and not 100, so the write that failed aloud was given up, unlike one made offline.
  await expectWatched(page, 50)
})

test('an engine that the system has ended is started anew, also for what waits for it', async () => {
  const page = await app.gallery('store')
  await watch(page)
  // A worker that closes itself sends the page no event, so the loss has to be noticed without
  // one.
  await page.workers()[0].evaluate('close()')
  await watch(page)
  await expectWatched(page, 100)
})

test('a booked reminder outlives a restart, and rings once at its time', async () => {
  const page = await app.phone()
  await page.context().grantPermissions(['notifications'])
  await page.clock.setFixedTime('2099-06-01T12:00:30Z')
  // Each load starts with an empty `rung`. The proxy replaces just the constructor, which notes
  // the title and shows nothing; `Notification.permission` still reads as before.
  await page.addInitScript(`window.rung = []
    window.Notification = new Proxy(Notification, { construct: (_, [title]) => (rung.push(title), {}) })`)
  await page.goto('/gallery.html#store')
  await press(page, 'remind next minute')
  // Leaving earlier could outrun the saving of the reminder.
  await page.waitForFunction(() => localStorage.standInReminders?.includes('sample'))

  // One second before the booked minute, so the restarted app must stay silent until the clock
  // reads 12:01:00.
  await page.clock.setFixedTime('2099-06-01T12:00:59Z')
  await page.goto('/')
  await page.getByRole('navigation').waitFor()
  expect(await page.evaluate('rung')).toEqual([])
  await page.clock.setFixedTime('2099-06-01T12:01:00Z')
  await expect.poll(() => page.evaluate('rung')).toEqual(['活动直播，开播提醒'])
  expect(await page.evaluate(() => localStorage.standInReminders)).toBe('[]')
})

test('a file that the system has closed is opened again', async () => {
  const page = await app.gallery('store')
  // The worker's file handles are collected in `handles`, so that the test can close them behind
  // the engine's back.
  await page.context().route(/\/worker-[^/]*\.js$/, async (route) => {
    const recordHandles = `self.handles = []
      const open = FileSystemFileHandle.prototype.createSyncAccessHandle
      FileSystemFileHandle.prototype.createSyncAccessHandle = async function () {
        handles.push(await open.call(this))
        return handles.at(-1)
      };`
    const response = await route.fetch()
    await route.fulfill({ response, body: recordHandles + (await response.text()) })
  })
  await watch(page)
  await page.workers()[0].evaluate('handles.forEach((handle) => handle.close())')
  await watch(page)
  await expectWatched(page, 100)
})

/** The engine's files, of which each begins with 4096 bytes that name it. */
const filesOf = (page: Page) =>
  page.evaluateHandle(async () => {
    // File handles can't be sent to the test, so the list stays in the page and callers work on it
    // there.
    const root = await navigator.storage.getDirectory()
    const folder = await (await root.getDirectoryHandle('.databases')).getDirectoryHandle('.opaque')
    const files: FileSystemFileHandle[] = []
    for await (const file of folder.values()) files.push(file as FileSystemFileHandle)
    return files
  })

test('a file that another still holds for a moment is waited for', async () => {
  const page = await app.gallery('store')
  await watch(page)
  await page.reload()
  await (await filesOf(page)).evaluate(async ([file]) => {
    // An open writer locks the file against the engine. Aborting it after a second frees the file
    // and leaves its content as it was; `evaluate` doesn't wait for that, so the count is asked
    // for meanwhile.
    const writer = await file.createWritable({ keepExistingData: true })
    setTimeout(() => writer.abort(), 1000)
  })
  await expectWatched(page, 50)
  expect(await toasts(page)).toEqual([])
})

/** It opens, with a shield and a pinned team, but its history can't be read. */
async function halfDamaged(): Promise<Uint8Array> {
  const sqlite = await loadSqlite()
  const database = new sqlite.oo1.DB(':memory:')
  const names = ['user_shield', 'team_top', 'watch_history_match'] as const
  database.exec(`PRAGMA page_size = 4096; ${names.map(tableDefinition).join(';')}; PRAGMA user_version = 9;
    INSERT INTO user_shield (id, operatorId, targetType, userId, nickname) VALUES ('1', '1001', 3, '1004', '三分雨');
    INSERT INTO team_top (userId, topType, teamID) VALUES ('1001', 0, 20025)`)
  // Pages count from 1, so a table rooted at page 4 has bytes 12288 to 16383 overwritten below.
  // The page size must be 4096 for this to hold, and page 1 with the schema stays readable.
  const page = Number(database.selectValue(`SELECT rootpage FROM sqlite_master WHERE name = '${names[2]}'`))
  return sqlite.capi.sqlite3_js_db_export(database).fill(0xa5, (page - 1) * 4096, page * 4096)
}

test('a damaged file is set aside, the latest only, and a new one begins at once with what can still be read', async () => {
  const page = await app.gallery('store', { user: '1001' })
  // First bytes that are no database at all, then one that opens but has lost its history.
  for (const content of [new Uint8Array(20_000).fill(0xa5), await halfDamaged()]) {
    await watch(page)
    await page.reload()
    await (await filesOf(page)).evaluate(
      async (files, content) => {
        for (const file of files) {
          // Without the existing data the first 4096 bytes, which name the file, would be gone.
          // All files are treated alike, so it needn't be known which holds the database.
          const writer = await file.createWritable({ keepExistingData: true })
          await writer.truncate(4096)
          await writer.write({ type: 'write', position: 4096, data: new Uint8Array(content) })
          await writer.close()
        }
      },
      [...content],
    )
    await watch(page)
    const setAside = () =>
      page.evaluate(async () => {
        const root = await navigator.storage.getDirectory()
        return (await (await root.getFileHandle('kvl.db.damaged')).getFile()).size
      })
    // One name serves both rounds, so the second size shows that the later file has replaced the
    // 20,000 bytes of the first.
    await expect.poll(setAside).toBe(content.length)
    await page.reload()
    await expectWatched(page, 50)
  }
  // The next address differs from this one only after the `#`, which alone would not load the page
  // anew.
  await page.goto('about:blank')
  await openStop(page, 'blacklistView')
  // This name and the pinned team below come from the rows in `halfDamaged`, saved for the same
  // user 1001.
  await page.getByText('三分雨').waitFor()
  await page.goto('about:blank')
  await openStop(page, 'mineTeam')
  await expect.poll(() => page.getByRole('article').first().textContent()).toContain('滨江猛虎')
})
