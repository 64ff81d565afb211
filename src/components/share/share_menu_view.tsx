/*
 * Draws the share menu as a sheet: a grid of buttons, one for each entry in the state's
 * `shareList`, and a cancel button below. The options given to `showShareSheet` pass unchanged
 * through the view into `ShareMenuViewState`. Taps go back to that state, so the view holds no
 * share logic of its own.
 */
import { CusCirclePaintView } from '@/components/containers/shapes'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { showSheet } from '@/platform/navigator'
import { useViewState } from '@/platform/view_state'
import { DefThemeColor } from '@/utils/look/def_theme_color'
import { ShareMenuViewState } from './share_menu_state'
import styles from './share_menu_view.module.css'
import type { ShareMenuOptions } from './share_options'

function ShareMenuView(props: ShareMenuOptions) {
  const state = useViewState(ShareMenuViewState, props)
  // Progress is compared with undefined, not tested for truth, so an entry at 0 draws the ring
  // with the text "0" instead of its icon. Name and icon together make the key, so two entries may
  // share one of them but not both.
  return (
    <SheetFrame className={styles.sheet} aria-label="分享">
      <div className={styles.grid}>
        {state.shareList.map((entry) => (
          <button type="button" key={entry.name + entry.icon} onClick={() => state.onTapShare(entry)}>
            {entry.progress === undefined ? (
              <img src={entry.icon} alt="" />
            ) : (
              <CusCirclePaintView
                value={entry.progress}
                text={String(entry.progress)}
                width={88}
                textSize={24}
                color={DefThemeColor.downloadProgressColor}
              />
            )}
            {entry.name}
          </button>
        ))}
      </div>
      <button type="button" className={styles.cancel} onClick={() => state.close()}>
        取消
      </button>
    </SheetFrame>
  )
}

/** Answers "autoClose" when an entry was tapped. Screens call `G.showShareMenu`. */
export function showShareSheet(options: ShareMenuOptions): Promise<string | undefined> {
  return showSheet(<ShareMenuView {...options} />)
}
