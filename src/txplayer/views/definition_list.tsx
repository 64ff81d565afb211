/*
 * Lists the stream's definitions over a veil, marks the current one and hands a choice to
 * `controls`; the cover behind the list and the back action both close it.
 */
import { cx } from '@/platform/class_names'
import { useBackToClose } from '@/platform/route_context'
import type { VideoPlayerViewState } from '../state/video_player_view_state'
import styles from './layers.module.css'

export function DefinitionList({ state: { ui, controls } }: { state: VideoPlayerViewState }) {
  // The names serve as React keys, so they must be distinct. Four or more entries switch to the
  // `many` style.
  const definitions = ui.getTempleteModelList()
  // Stays active for as long as this is mounted, so mount the list only while it is open.
  useBackToClose(true, () => controls.closeDefinitionList())
  return (
    <div className={styles.veil}>
      <button
        type="button"
        className={styles.cover}
        aria-label="关闭清晰度"
        onClick={() => controls.closeDefinitionList()}
      />
      <div className={styles.definitions}>
        <h3>清晰度</h3>
        <div className={cx(styles.chips, definitions.length > 3 && styles.many)}>
          {definitions.map((definition) => (
            <button
              key={definition.name}
              type="button"
              aria-pressed={controls.isCurrentDefinition(definition)}
              onClick={() => controls.chooseDefinition(definition)}
            >
              {definition.name}
            </button>
          ))}
        </div>
      </div>
    </div>
  )
}
