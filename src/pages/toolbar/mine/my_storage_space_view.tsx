/*
 * Shows used and total storage as text and as a bar, with amounts counted in kilobytes.
 */
import type { MyAssetsModel } from '@/models/account/my_assets_model'
import { G } from '@/utils/g'
import styles from './cards.module.css'
import { MineCard } from './mine_card'

const KILOBYTES = { M: 2 ** 10, G: 2 ** 20, T: 2 ** 30 }

const _size = (amount: number, unit: keyof typeof KILOBYTES) =>
  G.formatNumToStrRemoveEndZero(amount / KILOBYTES[unit]) + unit

export function usageText(assets: MyAssetsModel | undefined): string {
  if (!assets) return '已用--G/--T'
  const { maxSpace = 0, usedSpaceTotal: used } = assets
  const isLarge = maxSpace >= KILOBYTES.T
  // On plans of 1T or more, exactly 1G used still reads as 1024M; on smaller plans it reads as 1G.
  const usesGigabytes = isLarge ? used > KILOBYTES.G : used >= KILOBYTES.G
  return `已用${_size(used, usesGigabytes ? 'G' : 'M')}/${_size(maxSpace, isLarge ? 'T' : 'G')}`
}

export function MyStorageSpaceView({ assets }: { assets?: MyAssetsModel }) {
  // Missing or zero space gives 0 and avoids a division by zero. The width below is capped, so
  // overuse fills the bar without spilling out.
  const fraction = assets?.maxSpace && assets.maxSpace > 0 ? assets.usedSpaceTotal / assets.maxSpace : 0
  return (
    <MineCard title="我的存储">
      <p className={styles.usage}>
        存储空间<small>{usageText(assets)}</small>
      </p>
      <div className={styles.progress}>
        <div style={{ width: `${Math.min(1, fraction) * 100}%` }} />
      </div>
    </MineCard>
  )
}
