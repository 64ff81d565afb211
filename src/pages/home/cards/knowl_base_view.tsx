/*
 * Lays content items out as tappable tiles, where a tile's position alone picks its colour and a
 * tap opens the item as a special.
 */
import type { DisDataModel } from '@/models/content/dis_data_model'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import { openSpecial } from './card_actions'
import styles from './topic_cards.module.css'

/** A tile of the knowledge base. Rows of two are yellow and blue in turn. */
export function KnowleBaseItemView({ item, index }: { item: DisDataModel; index: number }) {
  // Index 5 leaves 1 and is yellow, index 6 leaves 2 and is blue. The 4 is two rows of two, so it
  // has to change with the number of tiles in a row.
  const isBlue = index % 4 >= 2
  const picture = Res.png(isBlue ? 'home_knowledge_base_blue' : 'home_knowledge_base_yellow')
  return (
    <button
      type="button"
      className={cx(styles.tile, isBlue && styles.blue)}
      style={{ backgroundImage: `url(${picture})` }}
      onClick={() => openSpecial(item)}
    >
      <small>知识点</small>
      <b className="clamp">{item.title}</b>
    </button>
  )
}

export function KnowlBaseView({ items }: { items: DisDataModel[] }) {
  return (
    <div className={styles.tiles}>
      {items.map((item, index) => (
        <KnowleBaseItemView key={index} item={item} index={index} />
      ))}
    </div>
  )
}
