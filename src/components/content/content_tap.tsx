import type { ReactNode } from 'react'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { ActionRunner } from '@/platform/view_state'
import { type OpenContentOptions, openContent } from './content_actions'
import styles from './content_list.module.css'

interface Props {
  /** Of the view that draws the card, so that the card shows what the opened page has changed. */
  action: ActionRunner
  item: DisDataModel
  groupType: number | undefined
  options?: OpenContentOptions
  children: ReactNode
}

/** Opens the item when its card is tapped anywhere but on one of its buttons. */
export function ContentTap({ action, item, groupType, options, children }: Props) {
  const open = () => action.run(() => openContent(item, groupType, options), { key: item, overlay: false })
  return (
    // biome-ignore lint/a11y/useSemanticElements: an anchor can't hold the card's buttons
    <div
      role="link"
      tabIndex={0}
      aria-label={item.title}
      className={styles.tap}
      onClick={open}
      onKeyDown={({ key, target, currentTarget }) => key === 'Enter' && target === currentTarget && open()}
    >
      {children}
    </div>
  )
}
