// What the input bars are put together from.
import { type ComponentProps, type ReactNode, useEffect, useEffectEvent, useRef } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { Button } from '@/components/buttons/button'
import { CusToggleBtn } from '@/components/buttons/cus_toggle_btn'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { cx } from '@/platform/class_names'
import { useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'
import { DefThemeColor } from '@/utils/look/def_theme_color'
import { gradientOf } from '@/utils/look/hex_color'
import { Res } from '@/utils/look/res'
import { WebviewUtil } from '@/utils/web/webview_util'
import styles from './bars.module.css'
import type { CusInputController } from './cus_input_controller'
import { EditableField, keepFocus } from './editable_field'
import { PICTURE_PHRASES } from './quick_messages'

const VIP_PAGE = 'tovaweb/index.html#/pagesWallet/Member/openMember'
const PHRASE_PAUSE_MS = 1000

/** Tells the host whenever the keyboard or the panel comes or goes. */
export function useInputShow(isActive: boolean, onInputShow?: (isActive: boolean) => void): void {
  // An effect event calls the newest callback, so a host may pass a new function on each render
  // without being told again.
  const tell = useEffectEvent((active: boolean) => onInputShow?.(active))
  // Runs on mount too, so a bar that starts idle reports false once before anything is opened.
  useEffect(() => tell(isActive), [isActive])
}

/** A row that leads to the login, wherever it is tapped, until somebody is signed in. */
export function InputRow({ onLogin, children }: { onLogin?: () => void; children: ReactNode }) {
  const { user } = useProvider(UserModelNoti)
  // The cover goes by itself when the provider gets a user. `onLogin` says only that the login has
  // ended: nobody checks here that somebody signed in, and a rejected launch skips it.
  const login = async () => {
    await G.launchLogin()
    onLogin?.()
  }
  // While nobody is signed in, `inert` keeps the keyboard and screen readers out of the row, and
  // the cover beside it takes the taps.
  return (
    <div className={styles.gated}>
      <div className={styles.row} inert={!user}>
        {children}
      </div>
      {!user && (
        <button type="button" className={styles.cover} aria-label="登录" onClick={() => void login()} />
      )}
    </div>
  )
}

type BoxProps = ComponentProps<typeof EditableField> & { background?: string; onDisabledTap?: () => void }

/** The pill with a field of one line, whose text previews the barrage colour. */
export function TextBox({ background, onDisabledTap, ...field }: BoxProps) {
  const { controller, disabled } = field
  // An empty field gets neither the gradient nor the tinted class.
  const backgroundImage = controller.text ? gradientOf(controller.barrageFontColors) : undefined
  // The cover button has two roles. On an enabled field it only brings up the keyboard, and is
  // hidden from the tab order and screen readers because the field itself can be reached. On a
  // disabled one it becomes the control to reach, and answers with `onDisabledTap`. The field's
  // own class and style come after the spread, so a caller's are replaced.
  return (
    <div className={styles.box} style={{ background }}>
      <button
        type="button"
        className={styles.cover}
        aria-label={field.hint}
        aria-hidden={!disabled}
        tabIndex={disabled ? 0 : -1}
        onMouseDown={keepFocus}
        onClick={disabled ? onDisabledTap : () => controller.setMode('keyboard')}
      />
      <EditableField
        {...field}
        className={cx(styles.line, backgroundImage && styles.tinted)}
        style={{ backgroundImage }}
      />
    </div>
  )
}

type SwitchProps = Partial<ComponentProps<typeof CusToggleBtn>> & { controller: CusInputController }

/**
 * The remaining props are spread last, so a caller can replace the default toggle, as the bar does
 * when its input is disabled. The image shows where a tap leads: the keyboard while the panel is
 * open, the emoji otherwise.
 */
export function EmojiSwitch({ controller, isOn = controller.mode === 'panel', ...props }: SwitchProps) {
  return (
    <CusToggleBtn
      className={styles.switch}
      aria-label={isOn ? '键盘' : '表情'}
      onImage={Res.icKeyboard}
      offImage={Res.icEmoji}
      isOn={isOn}
      onMouseDown={keepFocus}
      onToggle={(showEmoji) => controller.setMode(showEmoji ? 'panel' : 'keyboard')}
      {...props}
    />
  )
}

/**
 * In teenager mode a tap stops before `onSend`. Without `onSend`, as in a muted chat, the button
 * stays visible and does nothing.
 */
export function SendButton({ text, onSend }: { text: string; onSend?: () => void }) {
  return (
    <Button
      className={styles.send}
      data-costs
      onMouseDown={keepFocus}
      onClick={() => TeenagerModeTool.isTeenagerMode() || onSend?.()}
    >
      {text}
    </Button>
  )
}

/** Opens the colours for a VIP, and the VIP page for anybody else. */
export function BarrageButton({ controller, image }: { controller: CusInputController; image: string }) {
  const onClick = () => {
    // The user is looked up at the tap, not at render. For anybody but a VIP the controller stays
    // untouched.
    if (CacheUserTool.user?.isVip) return controller.setBarrage(!controller.isBarrageMode)
    G.toast('请先开通会员')
    void CusWebView.launch(
      WebviewPageRouter.of({ url: `${WebviewUtil.getUrl(VIP_PAGE)}&currentVIPType=10001` }),
    )
  }
  return (
    <button
      type="button"
      className={styles.barrage}
      aria-label="弹幕颜色"
      aria-expanded={controller.isBarrageMode}
      onMouseDown={keepFocus}
      onClick={onClick}
    >
      <img src={image} alt="" />
      <b>VIP</b>
    </button>
  )
}

interface ColorProps {
  controller: CusInputController
  onChange?: (colors: readonly string[]) => void
}

/**
 * Nothing here subscribes to the controller, so the row relies on a parent that listens to it and
 * renders again.
 */
export function BarrageColorRow({ controller, onChange }: ColorProps) {
  if (!controller.isBarrageMode) return null
  return (
    <div className={styles.colors}>
      弹幕颜色：
      <div className={styles.strip}>
        {DefThemeColor.barrageFontColors.map((colors, at) => (
          <button
            key={at}
            type="button"
            aria-label={`颜色${at + 1}`}
            aria-pressed={colors === controller.barrageFontColors}
            style={{ backgroundImage: gradientOf(colors) }}
            onMouseDown={keepFocus}
            onClick={() => {
              // True keeps the colours open after a choice. The array itself is handed over, not a
              // copy, because `aria-pressed` above compares by identity, and an equal copy would
              // not count as chosen.
              controller.setBarrage(true, colors)
              onChange?.(colors)
            }}
          />
        ))}
      </div>
    </div>
  )
}

interface PhraseProps {
  phrases?: readonly string[]
  onTap?: (message: string) => void
}

export function QuickMessageRow({ phrases, onTap }: PhraseProps) {
  // Starting at -Infinity lets the first tap through at once. With 0, a tap 400 ms after the page
  // loaded would be dropped as too early. The hook also has to stand before the early return, so
  // that its order holds when phrases arrive later.
  const sentAt = useRef(-Infinity)
  if (!phrases?.length) return null
  const send = (message: string) => {
    // One pause covers all phrases. After a send at 5000 ms, a tap at 5600 is dropped without
    // prolonging the pause, and one at 6000 goes out.
    if (performance.now() - sentAt.current < PHRASE_PAUSE_MS) return
    sentAt.current = performance.now()
    onTap?.(message)
  }
  return (
    <div className={cx(styles.strip, styles.phrases)} data-costs>
      {phrases.map((phrase, at) => {
        // A picture phrase is drawn as its emoji but sent as its name in brackets, so "ok" would
        // go out as "[ok]"; other phrases are sent as they read.
        const isPicture = PICTURE_PHRASES.includes(phrase)
        return (
          <button
            key={at}
            type="button"
            className="reach"
            onMouseDown={keepFocus}
            onClick={() => send(isPicture ? `[${phrase}]` : phrase)}
          >
            {isPicture ? <img src={Res.getEmojiPath(phrase)} alt={phrase} /> : phrase}
          </button>
        )
      })}
    </div>
  )
}
