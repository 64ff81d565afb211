/*
 * Signs users in from the gallery page and tries the share sheet there as a signed-in user.
 * Sign-in runs through a chosen number and, for a new user, an avatar and a name, and it is
 * checked by the name in the user region. The share test opens and closes the sheet several times,
 * waiting for it to leave before it is opened again, and reads the copied link from the clipboard.
 */
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { rewrite } from './support/endpoints'
import { toast } from './support/toasts'

const app = useApp()

test('one-key sign-in asks for the terms first, and outlives a restart', async () => {
  const page = await app.gallery('links', { preferences: { api_url: '' } })
  await page.getByRole('button', { name: 'sign in' }).click()
  await page.getByLabel('我已认真阅读各项条款').check()
  await page.getByRole('button', { name: '同意', exact: true }).click()
  await page.getByRole('button', { name: '13800000003' }).click()
  const user = page.getByRole('region', { name: 'user' }).getByText('老周说球')
  await user.waitFor()
  // A reload empties the page's memory, so the name can return only from what was stored.
  await page.reload()
  await user.waitFor()
})

test('a new user chooses an avatar and a name', async () => {
  const page = await app.open()
  // Makes an existing account look new by clearing its name mark and photo in the login reply. It
  // has to be in place before the sign-in is sent.
  await rewrite<object>(page, 'UserLoginQuick', ({ data }) =>
    Object.assign(data, { updatedNickname: 0, photo: '' }),
  )
  await page.goto('/gallery.html#links')
  const tap = (name: string) => page.getByRole('button', { name }).click()
  await tap('sign in')
  await tap('13800000004')
  await tap('头像2')
  await shot(page, 'sign-in-avatar')
  await tap('下一步')
  // An empty name is refused with a toast, and the form stays so that the name can still be filled
  // in.
  await tap('完成')
  await toast(page, '请输入昵称')
  await page.getByRole('textbox').fill('新来的中场')
  await shot(page, 'sign-in-name')
  await tap('完成')
  await page.getByRole('region', { name: 'user' }).getByText('新来的中场').waitFor()
  const saved = await app.control<{ photo: string }>('signIn', { id: '1004' })
  // The photo is a percent-encoded address, so it is decoded before the Chinese file name is
  // compared.
  expect(decodeURI(saved.photo)).toContain('avatar/中场')
})

test('the share sheet copies a link without the access token, and tells how it was closed', async () => {
  const page = await app.gallery('share', { user: true })
  // Reading the clipboard from a script needs this permission.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).click()
  await tap('every entry')
  await shot(page, 'share-all')
  await tap('取消')
  // The gallery prints the outcome in quotes: default after cancelling, autoClose after copying.
  await page.getByText('"default"').waitFor()
  await page.getByText('系统分享').waitFor({ state: 'detached' })

  await tap('a page')
  await shot(page, 'share-page')
  await tap('复制链接')
  await toast(page, '复制链接成功')
  await page.getByText('"autoClose"').waitFor()
  const link = await page.evaluate(() => navigator.clipboard.readText())
  expect(link).toMatch(/kvlReplace=1.*&shareid=1001&v=android/)
  expect(link).not.toContain('token')

  // The leaving sheet could still catch the tap meant for the gallery.
  await page.getByText('系统分享').waitFor({ state: 'detached' })
  await tap('a page')
  await tap('二维码')
  await page.getByRole('img', { name: '二维码' }).waitFor()
  await shot(page, 'share-qr-code')
})
