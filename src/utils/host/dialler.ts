import { System } from '@/platform/system'
import { G } from '@/utils/g'

/** Takes a `tel:` address. Not every device has a dialler. */
export async function openDialler(address: string): Promise<void> {
  const failure = '无法拨打电话'
  if (await System.canOpenUrl(address)) await System.openUrl(address).catch(() => G.toast(failure))
  else G.toast(failure)
}
