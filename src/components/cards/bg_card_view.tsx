/*
 * Draws a competition's banner and keeps the state of its follow button. A local flag starts from
 * the props and then follows either a request that succeeded or the parent's value at its next
 * draw. A tap on the button passes the sign-in check, the request and the parent's callback before
 * the flag changes, so a falsy result leaves the button as it was. The logo opens the
 * competition's page, while the children are drawn below the banner untouched.
 */
import type { ReactNode } from 'react'
import { FavType } from '@/common/fav_type'
import { CardButton } from '@/components/buttons/card_tap'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import { CompDetailsView2 } from '@/pages/competition/comp_details_view'
import { cx } from '@/platform/class_names'
import { useViewState, ViewState } from '@/platform/view_state'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { sendFeedFollow } from '@/service/follow_req_service'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './bg_card_view.module.css'

/** Sizes are design units. */
interface Props {
  competitionID?: number
  sportType?: number
  title?: string
  logo?: string
  bgImage: string
  /** The button goes back to it whenever the parent draws, so the parent keeps what `onAttention` tells it. */
  isAttention?: boolean
  onAttention?: (isAttention: boolean) => void
  /** Without it the card is as high as its content. */
  height?: number
  maxLines?: number
  titleSize?: number
  titleColor?: string
  /** For another margin, and the content's padding. */
  className?: string
  contentClassName?: string
  children?: ReactNode
}

class _BgCardViewState extends ViewState<Props> {
  isAttention = this.props.isAttention ?? false

  /**
   * Compares with the local flag and not with the previous props. A parent that ignores
   * `onAttention` and still passes false therefore turns a fresh follow back at its next draw.
   */
  didUpdateProps() {
    const { isAttention = false } = this.props
    if (isAttention !== this.isAttention) this._show(isAttention)
  }

  async toggleFollow(): Promise<void> {
    if (!G.requireSignIn()) return
    // Read before the request, so that the callback belongs to the competition that was tapped
    // even if the props change during the wait.
    const { competitionID, sportType, onAttention } = this.props
    const follow = !this.isAttention
    const target = { favoriteId: competitionID?.toString(), favType: FavType.competition, sportType }
    if (!(await this.run(() => sendFeedFollow(target, follow), { overlay: false }))) return
    onAttention?.(follow)
    // `this.props` is current again here. If the card went from competition 7 to 8 during the
    // wait, the parent still hears about 7, but the button now speaks for 8 and must keep its own
    // flag.
    if (competitionID === this.props.competitionID) this._show(follow)
  }

  private _show(isAttention: boolean): void {
    this.setState(() => {
      this.isAttention = isAttention
    })
  }
}

/** A competition's header with a follow button, over content such as its live matches. */
export function BgCardView(props: Props) {
  const state = useViewState(_BgCardViewState, props)
  const { competitionID, sportType, title, maxLines = 3, titleSize = 32, titleColor = '#fff' } = props
  const open = () => CompDetailsView2.startMyself(CompPageRouter.of({ sportType, competitionID, title }))
  return (
    <section className={cx(styles.card, props.className)} style={{ height: StyleUtil.css(props.height) }}>
      <header style={{ backgroundImage: `url(${props.bgImage})` }}>
        <CardButton className={styles.logo} aria-label={title} onTap={open}>
          <CusImgCacheView
            url={props.logo}
            fit="contain"
            defImagePath={Res.png('default_competition_logo')}
          />
        </CardButton>
        <h3
          className="clamp"
          style={{ color: titleColor, fontSize: StyleUtil.sp(titleSize), WebkitLineClamp: maxLines }}
        >
          {title}
        </h3>
        <CardButton
          className={cx(styles.follow, state.isAttention && styles.followed)}
          onTap={() => state.toggleFollow()}
        >
          {!state.isAttention && <Icon name="add" />}
          {state.isAttention ? '已关注' : '关注'}
        </CardButton>
      </header>
      <div className={cx(styles.content, props.contentClassName)}>{props.children}</div>
    </section>
  )
}
