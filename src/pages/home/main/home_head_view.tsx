/*
 * Draws the head of the home page: the city, search and two icon buttons above the tab bar. The
 * parent owns the tabs and the selected index and hears of a change through `onSelect`, while the
 * city's text comes from a HomeHeadState that belongs to this component. The message button leads
 * to the login page while no user is signed in.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { Icon } from '@/components/pictures/icons'
import { TabBar } from '@/components/tabs/tab_bar'
import type { IndexTabModel } from '@/models/config/tab_models'
import { useViewState } from '@/platform/view_state'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { HomeCusView } from '../home_cus_view'
import { HomeHeadState } from './home_head_state'
import styles from './home_head_view.module.css'

/**
 * Five tabs still stay fixed; the sixth makes the bar scroll.
 */
const MOST_FIXED_TABS = 5

interface Props {
  tabs: IndexTabModel[]
  /**
   * A position in `tabs`, not a `tabType`. A tab without a name still gets an empty label, so the
   * positions in the bar match.
   */
  index: number
  onSelect: (index: number) => void
}

export function HomeHeadView({ tabs, index, onSelect }: Props) {
  const state = useViewState(HomeHeadState, {})
  // Worked out at each render, because the parent can replace the tabs with a longer or shorter
  // set.
  const scrolls = tabs.length > MOST_FIXED_TABS
  return (
    <header className={styles.head}>
      <div className={styles.controls}>
        <button type="button" className={styles.city} onClick={() => void state.chooseCity()}>
          <img src={Res.png('publish_shot_video_location')} alt="城市" />
          <span className="ellipsis">{state.placeText}</span>
        </button>
        <button type="button" className={styles.search} onClick={() => void G.openRoute('/searchIndex')}>
          <Icon name="search" />
          <span className="ellipsis">搜索精彩比赛...</span>
        </button>
        <button type="button" className={styles.icon} onClick={() => void HomeCusView.push()}>
          <img src={Res.png('home_customer_btn')} alt="私人定制" />
        </button>
        <button
          type="button"
          className={styles.icon}
          onClick={() => G.pushNamed(CacheUserTool.user ? '/mineMessage' : '/login')}
        >
          <img src={Res.png('home_header_msg')} alt="消息" />
        </button>
      </div>
      <TabBar
        look="home"
        tabs={tabs.map(({ tabName = '' }) => tabName)}
        index={index}
        onChange={onSelect}
        scrollable={scrolls}
        className={scrolls ? styles.scrolls : undefined}
      />
    </header>
  )
}
