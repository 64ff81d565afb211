/*
 * Draws a one-row input bar whose text, mode and barrage state live in the host's controller.
 * Mounting it opens the keyboard or the emoji panel if a user is cached, and unmounting collapses
 * the controller again. While mounted it redraws with the controller, so a change of mode brings
 * the panel in or takes it away. Sending is left to the host through callbacks; the bar itself
 * neither reads nor clears the text.
 */
import { useLayoutEffect } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { settings } from '@/common/settings'
import { cx } from '@/platform/class_names'
import { useListen } from '@/platform/notifier'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { Res } from '@/utils/look/res'
import {
  BarrageButton,
  BarrageColorRow,
  EmojiSwitch,
  InputRow,
  QuickMessageRow,
  SendButton,
  TextBox,
  useInputShow,
} from './bar_parts'
import styles from './bars.module.css'
import type { CusInputController } from './cus_input_controller'
import { EmojiPanel } from './emoji_panel'

interface Props {
  controller: CusInputController
  onSend: () => void
  /** The keyboard's send key. */
  onEditingComplete?: () => void
  onInputShow?: (isActive: boolean) => void
  /** It opens with the keyboard (1) or the emoji (2). */
  initMode?: 1 | 2
  inputBackground?: string
  onBarrageFontColorChange?: (colors: readonly string[]) => void
  quickMessages?: readonly string[]
  onQuickMessage?: (message: string) => void
  emojiEachRowCount?: number
  className?: string
}

/** The dark bar over a video in landscape. Its host keeps it above the keyboard. */
export function CusInputBtnFullscreenView({ controller, initMode = 1, ...props }: Props) {
  // With the default of 13 columns, the 38 emoji of a page and the delete cell that the panel adds
  // fill 39 cells, exactly three rows. Another column count changes the rows but not the 38.
  const { inputBackground = '#2E2F31', emojiEachRowCount = 13 } = props
  const { isActive, isBarrageMode, mode } = useListen(controller)
  useLayoutEffect(() => {
    // Without a cached user the controller keeps its mode, so neither keyboard nor panel is opened
    // by mounting.
    if (CacheUserTool.user) controller.setMode(initMode === 2 ? 'panel' : 'keyboard')
    // Runs also when `initMode` or the controller changes, so the old state is collapsed before
    // the new one opens.
    return () => controller.hideInput()
  }, [controller, initMode])
  useInputShow(isActive, props.onInputShow)
  return (
    <div className={cx(styles.bar, styles.dark, props.className)}>
      <InputRow>
        <TextBox
          controller={controller}
          hint="发个弹幕更刺激哦！"
          background={inputBackground}
          enterKeyHint="send"
          onEnter={() => TeenagerModeTool.isTeenagerMode() || props.onEditingComplete?.()}
        />
        {settings.vipOffersEnabled && (
          <BarrageButton
            controller={controller}
            image={Res.png(isBarrageMode ? 'icon_barrage_select_blue' : 'icon_barrage_select_white')}
          />
        )}
        <EmojiSwitch controller={controller} />
        <SendButton text="发送" onSend={props.onSend} />
      </InputRow>
      <BarrageColorRow controller={controller} onChange={props.onBarrageFontColorChange} />
      <QuickMessageRow phrases={props.quickMessages} onTap={props.onQuickMessage} />
      {mode === 'panel' && <EmojiPanel controller={controller} perPage={38} columns={emojiEachRowCount} />}
    </div>
  )
}
