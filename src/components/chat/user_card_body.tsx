/*
 * Loads a message's sender and shows the card with the profile and the buttons for homepage,
 * follow, shield and report. showUserCard fetches everything before the dialog opens, so UserCard
 * starts with complete data and leaves the actions to UserCardState. Whether the request has a
 * place decides the loading overlay and the wording of the failure, and within the state how the
 * actions behave.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { TargetType } from '@/common/target_type'
import { SteadyButton } from '@/components/buttons/steady_button'
import { Icon } from '@/components/pictures/icons'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { CusReportBottomSheet } from '@/components/report/cus_report_bottom_sheet'
import { EmojiTool } from '@/components/text/emoji_tool'
import { ReModel } from '@/models/account/report_models'
import { showDialog, whileHere } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'
import { loadingOverlay } from '@/platform/overlay'
import { useViewState } from '@/platform/view_state'
import { useRelation } from '@/service/use_relation'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './user_card_body.module.css'
import { type CardRequest, loadSender, type Sender, UserCardState } from './user_card_state'

export async function showUserCard(request: CardRequest): Promise<void> {
  // Takes the focus from an input, so that an on-screen keyboard doesn't stay open under the card.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
  // A failed request and an unknown sender both become null, which brings the toast below. An
  // undefined result ends without a word.
  const load = async () => (await loadSender(request.message.userID).catch(() => undefined)) ?? null
  const endOverlay = request.place ? undefined : loadingOverlay.show()
  // The overlay is tied to the loading itself, so it goes away on success and on failure. With a
  // place there is none to end, and finally does nothing.
  const sender = await whileHere(oneAtATime(showUserCard, load).finally(endOverlay))
  if (sender) await showDialog(<UserCard {...request} {...sender} />)
  else if (sender === null) G.toast(request.place ? '用户信息获取失败' : '获取用户信息失败')
}

function UserCard(props: CardRequest & Sender) {
  const state = useViewState(UserCardState, props)
  const { user, shielded, reported, message } = props
  const { nickname, userPhoto } = state.face
  // The follow button listens to the shared relation and changes while the card is open. The
  // shield and report buttons show what was loaded before it opened.
  const { is: isFollowed } = useRelation({ type: FavType.user, id: user.id })
  const report = () => {
    // The card goes first, so that the report sheet isn't opened on top of it. The sheet's header
    // quotes the message, for the user to see what is being reported.
    state.close()
    void CusReportBottomSheet.show(ReModel.of({ reportType: TargetType.user, userID: message.userID }), {
      header: <Quote nickname={nickname} text={message.chatMsg} />,
    })
  }
  return (
    <section
      className={styles.card}
      style={{ backgroundImage: `url("${Res.getPng('dialog_user_option_bg')}")` }}
    >
      <button type="button" className={styles.close} aria-label="关闭" onClick={() => state.close()}>
        <Icon name="close" />
      </button>
      <UserAvatar user={{ photo: userPhoto }} size={176} borderWidth={10} borderColor="#fff" />
      <h2 className="ellipsis">{nickname}</h2>
      <footer>
        <button type="button" onClick={() => void state.toUserHome()}>
          主页
        </button>
        {!CacheUserTool.isViewer(user.id) && (
          <>
            <SteadyButton className={styles.follow} onClick={() => void state.onFollowClick()}>
              {isFollowed ? '√ 已关注' : '+ 关注'}
            </SteadyButton>
            <button type="button" data-done={shielded} onClick={() => void state.shieldUser()}>
              {shielded ? '已屏蔽' : '屏蔽'}
            </button>
            <button type="button" data-done={reported} onClick={report}>
              {reported ? '已举报' : '举报'}
            </button>
          </>
        )}
      </footer>
    </section>
  )
}

/**
 * A message without text gives an empty quote after the name, and a sticker is shown as its
 * picture, as in the chat.
 */
function Quote({ nickname, text = '' }: { nickname?: string; text?: string }) {
  const sticker = EmojiTool.stickerOf(text)
  return (
    <blockquote className={styles.quote}>
      <p className="clamp">
        <cite>{nickname}</cite>：
        {sticker ? (
          <img className={styles.sticker} src={Res.getGifPathGrey(sticker)} alt={sticker} />
        ) : (
          EmojiTool.getMsgSpan(text, { fontSize: 28 })
        )}
      </p>
    </blockquote>
  )
}
