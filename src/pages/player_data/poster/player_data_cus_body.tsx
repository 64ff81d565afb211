/*
 * Shows a scaled preview of the poster with the controls that change it. The view holds no data of
 * its own: a tap calls a method of the state, the state writes to the shared router object and
 * redraws, and the preview reads the same object again. The ref handed to the preview gives the
 * state the element it later captures.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import type { PlayerDataProps } from '../player_data'
import styles from './player_data_cus.module.css'
import { PlayerDataCusResContentView } from './player_data_cus_res_content_view'
import { PlayerDataCusViewState } from './player_data_cus_state'

/** In real pixels, both sides together. */
const PREVIEW_MARGINS = 168
/** A larger preview would reach the buttons. */
const LARGEST_PREVIEW = 0.58

export default function PlayerDataCusBody(props: PlayerDataProps) {
  const state = useViewState(PlayerDataCusViewState, props)
  // The buttons look up their entry in chosenStats by identity, so entries and chosenStats must
  // hold the same objects, not equal copies.
  const { router } = state
  // The margins decide on narrow screens and the cap on wide ones. If w(750) comes to 375, 1 - 168
  // / 375 gives 0.552; from 400 upwards the result stays at 0.58.
  const scale = Math.min(1 - PREVIEW_MARGINS / StyleUtil.w(750), LARGEST_PREVIEW)
  return (
    <>
      <AppNavBar title="海报制作" />
      <div className={styles.scroller}>
        <div className={styles.stage}>
          <div className={styles.preview} style={{ scale }}>
            <PlayerDataCusResContentView
              ref={state.poster}
              router={router}
              quarterTurns={state.quarterTurns}
            />
          </div>
          {router.photo && (
            <button type="button" className={styles.rotate} onClick={() => state.rotate()}>
              <img src={Res.png('player_data_transform_rotate_icon')} alt="" />
              旋转
            </button>
          )}
        </div>
        <div className={styles.actions}>
          <button type="button" className={styles.selected} onClick={() => state.pickPhoto()}>
            请点击上传图片
          </button>
          <button type="button" onClick={() => state.create()}>
            生成海报
          </button>
        </div>
        <div className={styles.entries}>
          {state.entries.map((entry) => (
            <button
              key={entry.label}
              type="button"
              aria-pressed={router.chosenStats.includes(entry)}
              onClick={() => state.toggle(entry)}
            >
              {`${entry.label} : ${entry.value}`}
            </button>
          ))}
        </div>
      </div>
    </>
  )
}
