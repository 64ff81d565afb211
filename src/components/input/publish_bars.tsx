// The bars for longer texts. Each is a whole sheet: `showSheet(<CusInputBtn2 … />)`.
import { type ReactNode, useLayoutEffect } from 'react'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { cx } from '@/platform/class_names'
import { useListen } from '@/platform/notifier'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import { EmojiSwitch, SendButton } from './bar_parts'
import styles from './bars.module.css'
import type { CusInputController } from './cus_input_controller'
import { EditableField, keepFocus } from './editable_field'
import { EmojiPanel } from './emoji_panel'

/**
 * With 998 characters written, a picked [酷] would make 1001 and is left out whole, while a pasted
 * text is cut to the one character that still fits.
 */
const MAX_LENGTH = 999

/** For a comment or a reply. */
export function CusInputBtn2({ controller, onSend }: { controller: CusInputController; onSend: () => void }) {
  // `PublishBar` reads the controller's mode without listening itself. This redraw is what makes
  // its emoji panel come and go.
  useListen(controller)
  return (
    <PublishBar controller={controller} hint="我也来说几句~" lines={3}>
      <EmojiSwitch controller={controller} />
      <SendButton text="发布" onSend={onSend} />
    </PublishBar>
  )
}

interface ArticleProps {
  controller: CusInputController
  onFinish: () => void
  onPickImage: () => void
}

/** For a paragraph of an article. */
export function CusInputBtn3({ controller, onFinish, onPickImage }: ArticleProps) {
  // Needed for the panel in `PublishBar`, as in `CusInputBtn2`.
  useListen(controller)
  return (
    <PublishBar controller={controller} hint="输入内容..." lines={6}>
      <EmojiSwitch
        controller={controller}
        size={44}
        onImage={Res.getPubAssetImg('pub_icon_keyboard')}
        offImage={Res.getPubAssetImg('pub_icon_emoji')}
      />
      <button type="button" className={styles.addImage} onMouseDown={keepFocus} onClick={onPickImage}>
        <img src={Res.getPubAssetImg('pub_icon_img')} alt="图片" />
      </button>
      <SendButton text="完成" onSend={onFinish} />
    </PublishBar>
  )
}

interface BarProps {
  controller: CusInputController
  hint: string
  /**
   * Sets a fixed height at 1.5em a line: 3 give 4.5em, 6 give 9em, each with the same scaled 32 on
   * top.
   */
  lines: number
  children: ReactNode
}

function PublishBar({ controller, hint, lines, children }: BarProps) {
  // The field's own layout effects run before this one, so its length limit is in place when the
  // keyboard mode is set. Closing the sheet collapses the controller but leaves its text to the
  // host.
  useLayoutEffect(() => {
    controller.setMode('keyboard')
    return () => controller.hideInput()
  }, [controller])
  return (
    <SheetFrame>
      <EditableField
        multiline
        controller={controller}
        hint={hint}
        maxLength={MAX_LENGTH}
        className={styles.area}
        style={{ height: `calc(${lines * 1.5}em + ${StyleUtil.css(32)})` }}
      />
      <div className={cx(styles.row, styles.tools)}>{children}</div>
      {controller.mode === 'panel' && <EmojiPanel controller={controller} />}
    </SheetFrame>
  )
}
