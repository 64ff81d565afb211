/*
 * Draws the two parts that CollapsingView takes for the top of the competition page: the large
 * header, as a banner or a card, and the bar with the back, follow and share buttons. Both read
 * the page's state, and the names fade against each other by the operator value of state.appBar,
 * which the page sets from the scroll progress. As the large name fades out, the one in the bar
 * fades in.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { SportType } from '@/common/sport_type'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { FollowBtnView } from '@/components/competition/follow_btn_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import { useListen } from '@/platform/notifier'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './comp_details.module.css'
import type { CompDetailsState } from './comp_details_state'
import { NewHomeCompInfoView } from './comp_summary'
import { shareCompetition } from './share_competition'

/** The opacity of the bar from which the large name is gone. */
const NAME_GONE_AT = 0.4

type Props = { state: CompDetailsState }

export function CompHeader({ state }: Props) {
  const { banner, detail, info } = state
  const isBasketball = state.props.args.sportType === SportType.basketball
  // Serves as the card's background and as the banner's default picture. Every sport but
  // basketball gets the second one.
  const ground = isBasketball ? Res.competitionDetailsBgBask : Res.competitionDetailsBgFoot
  // The banner carries neither name nor card; the home tab shows them instead.
  if (banner) {
    return (
      <div className={styles.banner}>
        <CusImgCacheView
          url={banner}
          imageType={ImgCacheType.loop}
          defImagePath={ground}
          fit="cover"
          defFit="cover"
          w={Infinity}
          h={Infinity}
        />
      </div>
    )
  }
  return (
    <div className={styles.header}>
      <img src={ground} alt="" />
      <LargeName state={state} />
      {detail && <NewHomeCompInfoView detail={detail} info={info} />}
    </div>
  )
}

/**
 * Listens by itself, so that scrolling redraws the name and not the whole header. At 0.25 the
 * opacity is 0.75; from 0.4 on it drops straight to 0.
 */
function LargeName({ state }: Props) {
  const { operator } = useListen(state.appBar)
  return (
    <h2 className="clamp" style={{ opacity: operator < NAME_GONE_AT ? 1 - operator : 0 }}>
      {state.name}
    </h2>
  )
}

export function CompAppBar({ state }: Props) {
  useStatusBar('light')
  const { operator: opacity } = useListen(state.appBar)
  const { detail } = state
  // Only the picture and the name take the opacity, so the buttons stay visible over an open
  // header. The capsule waits for the detail, while the name can come from the route before that.
  return (
    <header className={styles.bar}>
      <img src={Res.competitionDetailsBg} alt="" style={{ opacity }} />
      <button type="button" className={styles.back} aria-label="返回" onClick={G.goBack}>
        <Icon name="back" />
      </button>
      <h1 className="ellipsis" style={{ opacity }}>
        {state.name}
      </h1>
      {detail && (
        <div className={styles.capsule}>
          <FollowBtnView
            className={styles.follow}
            competitionID={detail.competitionID?.toString()}
            sportType={detail.sportType}
            refresh={state.refresh}
          />
          <i />
          <button
            type="button"
            aria-label="分享赛事"
            onClick={() => shareCompetition(detail, state.tabs.at(state.tabIndex)?.tabID)}
          >
            <Icon name="more" />
          </button>
        </div>
      )}
    </header>
  )
}
