/*
 * Lays out the member page: a bar with the button that clears the nicknames, a line of column
 * heads with the count, and the rows. Loading, unfolding and every action are left to
 * PlayerListState.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { LoaderView } from '@/components/lists/loader_view'
import { useViewState } from '@/platform/view_state'
import { ExpansionTileView } from './expansion_tile_view'
import styles from './members.module.css'
import { type PlayerListProps, PlayerListState } from './player_list_state'

export default function PlayerListBody(props: PlayerListProps) {
  const state = useViewState(PlayerListState, props)
  const { isManager } = props.args
  // Counts members alone; join records are listed below them but not included.
  const { length } = state.members
  // Rows can be keyed by position because what is unfolded is kept in the state under each
  // record's own key.
  return (
    <>
      <AppNavBar
        title="成员列表"
        actions={
          isManager &&
          length > 0 && (
            <Button look="text" className={styles.clear} onClick={() => state.clearNicknames()}>
              清空队内昵称
            </Button>
          )
        }
      />
      <div className={styles.head}>
        <span>号码</span>
        <span>名称</span>
        {state.loader.value && <span>球员数目: {length}</span>}
      </div>
      <LoaderView loader={state.loader} pullDown>
        {({ members, joins }) =>
          [...members, ...joins].map((record, at) => (
            <ExpansionTileView key={at} record={record} state={state} />
          ))
        }
      </LoaderView>
    </>
  )
}
