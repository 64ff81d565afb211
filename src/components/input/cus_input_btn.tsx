import { settings } from '@/common/settings'
import { LiveRoomLikeAnimateView } from '@/components/chat/live_room_like_animate_view'
import { AtListViewDialog } from '@/pages/dialog/at_list_view_dialog'
import { type GiftSheetArgs, LiChatGiftView } from '@/pages/live_room/li_chat_gift_view'
import { cx } from '@/platform/class_names'
import { useListen } from '@/platform/notifier'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'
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

const MUTED = '主播已关闭聊天功能！'

interface Props extends Pick<GiftSheetArgs, 'matchInfo' | 'liveSources' | 'isLiveRoom'> {
  controller: CusInputController
  /** The host reads the text from its controller, and clears it once it is sent. */
  onSend: () => void
  onInputShow?: (isActive: boolean) => void
  hintText?: string
  /** In place of "发送". A button with such a text goes while the user types. */
  buttonText?: string
  textInputAction?: 'done' | 'send'
  /** The keyboard's action key. */
  onEditingComplete?: () => void
  /** False: the bar only shows the text, and taps on it call `onTap`. */
  inputEnable?: boolean
  onTap?: () => void
  /** The streamer has closed the chat. */
  muted?: boolean
  /** A login that the bar opened has ended. */
  onLogin?: () => void
  /** With it, "@" offers the people of that room. */
  chatRoomID?: string
  /** The barrage button needs both. */
  isChatRoom?: boolean
  needBarrage?: boolean
  onBarrageFontColorChange?: (colors: readonly string[]) => void
  needGif?: boolean
  onSendGif?: (message: string) => void
  /** The gift button takes the place of the send button, which moves into the panel. */
  needGift?: boolean
  showQuickMessage?: boolean
  quickMessages?: readonly string[]
  onQuickMessage?: (message: string) => void
  /** Without it there is no like button. */
  likeBtnOnTap?: (count: number) => void
  isForbiddenLiveLikeBtn?: boolean
  /** Runs in place of a like that is forbidden. */
  startOnTapLikeBtn?: () => void
  className?: string
}

/** The one-line bar for comments and chat. */
export function CusInputBtn(props: Props) {
  const { controller, onSend, hintText = '我也来说几句~', buttonText, chatRoomID } = props
  const { inputEnable = true, muted, needGift, likeBtnOnTap } = props
  const isEnabled = inputEnable && !muted
  const isActive = useListen(controller).isActive && isEnabled
  const isPanelOpen = isActive && controller.mode === 'panel'
  const hasBarrage = props.isChatRoom && props.needBarrage && settings.vipOffersEnabled && !muted
  useInputShow(isActive, props.onInputShow)

  const offerMention = async (previous: string) => {
    const { text, selection } = controller
    if (!chatRoomID || text.length <= previous.length || text[selection.start - 1] !== '@') return
    controller.hideInput()
    const name = await AtListViewDialog.show(chatRoomID)
    if (name) controller.insert(`${name} `)
    controller.setMode('keyboard')
  }
  const onEnter = () => {
    if (TeenagerModeTool.isTeenagerMode()) return
    controller.hideInput()
    props.onEditingComplete?.()
  }
  const send = <SendButton text={buttonText ?? '发送'} onSend={muted ? undefined : onSend} />

  return (
    <div className={cx(styles.bar, styles.light, props.className)}>
      {props.showQuickMessage && (
        <QuickMessageRow
          phrases={props.quickMessages}
          onTap={muted ? () => G.toast(MUTED) : props.onQuickMessage}
        />
      )}
      <InputRow onLogin={props.onLogin}>
        <TextBox
          controller={controller}
          hint={muted ? MUTED : hintText}
          disabled={!isEnabled}
          enterKeyHint={props.textInputAction ?? 'done'}
          onEnter={onEnter}
          onTyped={(previous) => void offerMention(previous)}
          onDisabledTap={muted ? () => G.toast(MUTED) : props.onTap}
        />
        {hasBarrage && !isActive && (
          <BarrageButton
            controller={controller}
            image={Res.png(
              controller.isBarrageMode ? 'icon_barrage_select_grey' : 'icon_barrage_select_blue',
            )}
          />
        )}
        {!muted && (
          <EmojiSwitch
            controller={controller}
            isOn={isPanelOpen}
            {...(!inputEnable && { onToggle: () => props.onTap?.() })}
          />
        )}
        {(!isActive || buttonText === undefined) &&
          (needGift ? !isPanelOpen && <GiftButton {...props} /> : send)}
        {likeBtnOnTap && !isActive && (
          <LiveRoomLikeAnimateView
            size={61}
            imageName="mat_detail_chat_live_like_btn"
            onLikeCount={likeBtnOnTap}
            isForbidden={props.isForbiddenLiveLikeBtn}
            onForbiddenTap={props.startOnTapLikeBtn}
          />
        )}
      </InputRow>
      <BarrageColorRow controller={controller} onChange={props.onBarrageFontColorChange} />
      {isPanelOpen && (
        <EmojiPanel
          controller={controller}
          needGif={props.needGif}
          onSendGif={props.onSendGif}
          action={needGift && send}
        />
      )}
    </div>
  )
}

function GiftButton({ chatRoomID, matchInfo, liveSources, isLiveRoom }: Props) {
  const open = () =>
    LiChatGiftView.show({ chatRoomID, matchInfo, liveSources, isLiveRoom, isSupportHomeTeam: true })
  return (
    <button type="button" className={styles.picture} onClick={open}>
      <img src={Res.png('chat_gift_icon')} alt="礼物" />
    </button>
  )
}
