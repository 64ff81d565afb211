import type { Page } from 'playwright-core'

/** Passes the explanation of the permission, where it shows, and waits for the picker. */
export async function reachPicker(page: Page): Promise<void> {
  const explanation = page.getByText('相机、相册权限使用说明')
  const title = page.getByRole('heading', { name: '图片选择器' })
  await explanation.or(title).first().waitFor()
  if (!(await title.isVisible())) await page.getByRole('button', { name: '确定' }).last().click()
  await title.waitFor()
}

/** After the tap that opens the picker: chooses the first photos of the library (up to ten) and finishes. */
export async function pickPhotos(page: Page, count = 1): Promise<void> {
  await reachPicker(page)
  for (let at = 0; at < count; at++) await page.getByRole('button', { name: `选择 IMG_${1001 + at}` }).click()
  await page.getByRole('button', { name: `完成(${count})` }).click()
  await page.getByText('图片选择器').waitFor({ state: 'detached' })
}

/** The same for a logo: the first photo is a landscape, which is cut to a square. */
export async function pickLogo(page: Page): Promise<void> {
  await pickPhotos(page)
  await page.getByRole('button', { name: '裁剪', exact: true }).click()
  await page.getByRole('heading', { name: '图片裁剪' }).waitFor({ state: 'detached' })
}

/** From within the picker. */
export async function addToLibrary(
  page: Page,
  name: string,
  mimeType: string,
  buffer: Buffer,
): Promise<void> {
  const add = page.getByRole('button', { name: '添加', exact: true })
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), add.click()])
  await chooser.setFiles({ name, mimeType, buffer })
}
