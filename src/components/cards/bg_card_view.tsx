import type { ReactNode } from 'react'
import { FavType } from '@/common/fav_type'
import { CusImgCacheView } from '@/components/cus_img_cache_view'
import { Icon } from '@/components/icons'
import { cx } from '@/platform/class_names'
import { useViewState, ViewState } from '@/platform/view_state'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/res'
import { StyleUtil } from '@/utils/style_util'
import styles from './bg_card_view.module.css'
import { changeFollow, requireSignIn } from './card_actions'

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

  didUpdateProps() {
    const { isAttention = false } = this.props
    if (isAttention !== this.isAttention) this._show(isAttention)
  }

  async toggleFollow(): Promise<void> {
    if (!requireSignIn()) return
    const { competitionID, sportType, onAttention } = this.props
    const follow = !this.isAttention
    const reply = await changeFollow(follow, FavType.competition, competitionID, sportType)
    if (!reply?.ok) return
    G.toast(follow ? '关注成功' : '取消关注成功')
    onAttention?.(follow)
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
  const open = () =>
    G.pushNamed('/competitionDetails', CompPageRouter.of({ sportType, competitionID, title }))
  return (
    <section className={cx(styles.card, props.className)} style={{ height: StyleUtil.css(props.height) }}>
      <header style={{ backgroundImage: `url(${props.bgImage})` }}>
        <button type="button" className={styles.logo} aria-label={title} onClick={open}>
          <CusImgCacheView
            url={props.logo}
            fit="contain"
            defImagePath={Res.png('default_competition_logo')}
          />
        </button>
        <h3 style={{ color: titleColor, fontSize: StyleUtil.sp(titleSize), WebkitLineClamp: maxLines }}>
          {title}
        </h3>
        <button
          type="button"
          className={cx(styles.follow, state.isAttention && styles.followed)}
          onClick={() => state.toggleFollow()}
        >
          {!state.isAttention && <Icon name="add" />}
          {state.isAttention ? '已关注' : '关注'}
        </button>
      </header>
      <div className={cx(styles.content, props.contentClassName)}>{props.children}</div>
    </section>
  )
}
