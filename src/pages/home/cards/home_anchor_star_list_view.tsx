/*
 * Draws two tiles of avatars, one for popular anchors and one for those the user follows. The
 * popular ones arrive as props, while FollowedAnchorsState loads the others and loads them again
 * on follow events and on some returns to the page. A tile shows what it has and opens the full
 * list on a tap.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FollUserEBModel } from '@/common/events'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { DisDataModel } from '@/models/content/dis_data_model'
import type { DisGroupModel } from '@/models/content/feed_models'
import { useViewState, ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './home_anchor_star_list_view.module.css'

/**
 * The cap applies to the drawing alone: of 12 anchors the first 8 appear, and the state keeps all
 * 12.
 */
const MOST_AVATARS = 8

export class FollowedAnchorsState extends ViewState {
  /**
   * Undefined until a first read succeeds; an empty array means that nobody is followed or nobody
   * is signed in.
   */
  authors?: DisDataModel[]

  initState() {
    // FollUserEBModel also has to be fired after a sign-out for the tile to empty, since nothing
    // else here watches the user.
    this.own(G.eventBus.on(FollUserEBModel, () => void this._getFollowLiveAuthor()))
    return this._getFollowLiveAuthor()
  }

  didReturn(lacksSomething: boolean) {
    if (lacksSomething) void this._getFollowLiveAuthor()
  }

  private async _getFollowLiveAuthor(): Promise<void> {
    // Signed out, this gives an empty list without a request. The user is looked up at each read,
    // so one handler serves both cases.
    const read = async () =>
      CacheUserTool.user
        ? (
            await new RequestTool().home.getMyFollowAnchorList({ page: 1, sportType: G.customSportType })
          ).list(DisDataModel)
        : []
    // A failed read gives undefined and leaves the previous anchors in place. An empty array is
    // not nullish, so it does replace them, which is how the tile empties on sign-out.
    this.authors = (await this.latest(read().catch(() => undefined))) ?? this.authors
    this.setState()
  }
}

/** Two tiles that lead to the popular and to the followed anchors. */
export function HomeAnchorStarListView({ blocks }: { blocks: DisGroupModel[] }) {
  const { authors } = useViewState(FollowedAnchorsState, {})
  return (
    <div className={styles.tiles}>
      <AnchorStarStackListView
        title="人气主播"
        icon={Res.iconHot}
        items={blocks.at(0)?.displayDatas}
        onTap={() => G.pushNamed('/displayPopularyAnchorList')}
      />
      <AnchorStarStackListView
        title="我的关注"
        icon={Res.iconFollowRed}
        items={authors}
        onTap={() => G.requireSignIn() && G.pushNamed('/displayMyFocusAnchorList')}
      />
    </div>
  )
}

interface TileProps {
  title: string
  icon: string
  items?: DisDataModel[]
  onTap: () => void
}

/**
 * The default for items lets the tile be drawn before the followed anchors have loaded; it then
 * has a title but no avatars.
 */
function AnchorStarStackListView({ title, icon, items = [], onTap }: TileProps) {
  const ground = { backgroundImage: `url(${Res.png('anchorStars_bgImg')})` }
  return (
    <button type="button" className={styles.tile} style={ground} onClick={onTap}>
      <b>
        <img src={icon} alt="" />
        {title}
      </b>
      <span className={styles.avatars}>
        {items.slice(0, MOST_AVATARS).map(({ iconUrl }, at) => (
          <CusImgCacheView key={at} url={iconUrl} defImagePath={Res.homeDefaultImg} defFit="cover" />
        ))}
      </span>
    </button>
  )
}
