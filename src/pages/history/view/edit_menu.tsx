/*
 * Provides the delete bar of a list in edit mode, and the switch into and out of that mode. Both
 * buttons go through one path: confirm, delete, put the selection in order, reload. The caller
 * supplies the deletions and the reload, so the bar works for any type of id.
 */
import type { Selection } from '@/components/lists/selection'
import { EditBar } from '@/components/lists/selection_view'
import { useListen } from '@/platform/notifier'
import { useAction } from '@/platform/view_state'
import { G } from '@/utils/g'
import styles from './watch_history.module.css'

/** Enters edit mode, or leaves it with nothing chosen. */
export function editRows(selection: Pick<Selection, 'isEditing' | 'stop' | 'toggleEditing'>): void {
  if (selection.isEditing) selection.stop()
  else selection.toggleEditing()
}

interface Props<Id> {
  selection: Selection<Id>
  /** Both answer whether it worked. */
  deleteAll: () => Promise<boolean>
  deleteChosen: (ids: Id[]) => Promise<boolean>
  reload: () => Promise<unknown>
}

/** Below a tab in edit mode. */
export function EditMenu<Id>({ selection, deleteAll, deleteChosen, reload }: Props<Id>) {
  // Listening to the selection keeps the count on the button, and whether it is enabled, in step
  // with what is chosen.
  const { size } = useListen(selection)
  const action = useAction()
  // The callers differ in end: clearing everything leaves edit mode, while deleting the chosen
  // only empties the choice, so that editing can go on.
  const ask = (contentText: string, remove: () => Promise<boolean>, end: () => void) => {
    const work = async () => {
      // On false the selection stays and nothing is reloaded, so the user can try again. A thrown
      // error is reported by action.run instead.
      if (!(await remove())) return G.toast('删除失败')
      end()
      await reload()
    }
    G.showCustomDialog({
      costs: true,
      contentText,
      // The dialog is popped before the work begins, which then runs under the bar's own action.
      rightOnTap() {
        G.pop()
        void action.run(work, { failure: '删除失败' })
      },
    })
  }
  return (
    <EditBar className={styles.menu}>
      <button type="button" onClick={() => ask('是否一键清空？', deleteAll, () => selection.stop())}>
        一键清空
      </button>
      <button
        type="button"
        disabled={size === 0}
        onClick={() =>
          ask(
            '是否删除所选项？',
            () => deleteChosen(selection.ids),
            () => selection.clear(),
          )
        }
      >
        删除{size > 0 && `(${size})`}
      </button>
    </EditBar>
  )
}
