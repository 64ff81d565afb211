/*
 * Draws the three basketball tabs: career, league and friendly matches. Each tab has its own
 * BasketballStatState, made by useStats with its SearchType, so a choice in one doesn't touch the
 * others. Menus and the totals switch call choose on that state, which fetches again, and the
 * figures come back through state.figures. Page holds the content back until the state is ready.
 */
import type { ReactNode } from 'react'
import { PhaseView } from '@/components/lists/loader_view'
import { FormationView } from '@/components/pickers/formation_view'
import { Icon } from '@/components/pictures/icons'
import { TabBar } from '@/components/tabs/tab_bar'
import { FormDataModel } from '@/models/config/choice_models'
import { useViewState } from '@/platform/view_state'
import type { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import styles from './basketball.module.css'
import { BasketballStatState, SearchType, type StatProps } from './basketball_stat_state'
import { GridViewCardView } from './grid_view_card_view'
import { HonorCard } from './player_honor_time_line_view'
import { TableViewCardView } from './table_view_card_view'

interface Props {
  data: PlayerDetailsPageRouter
}

/**
 * The position is the statType that goes to the server: 0 for totals, 1 for per game. Reordering
 * the labels would change what is asked for.
 */
const STAT_TYPES = ['总计', '场均']
/**
 * The value 0 is what the state sends to the server as no competition at all.
 */
const ALL = FormDataModel.of<FormDataModel<number>>({ label: '全部', value: 0 })
/**
 * The position is both the value and the index by which StatCareerView finds the label of the
 * rule: '5v5' is at 2 and has the value 2.
 */
const RULES = ['全部', '3v3', '5v5'].map((label, value) =>
  FormDataModel.of<FormDataModel<number>>({ label, value }),
)

/**
 * The failure text is left empty for all three tabs.
 */
const useStats = (data: PlayerDetailsPageRouter, search: SearchType) =>
  useViewState<StatProps, BasketballStatState>(BasketballStatState, { data, search, failure: '' })

export function StatCareerView({ data }: Props) {
  const state = useStats(data, SearchType.career)
  const pick = async () => {
    const rule = await FormationView.show({ title: '请选择人制', items: RULES, selected: state.choice.rule })
    // Tested against undefined because 0, for all sizes, is a real choice.
    if (rule !== undefined) void state.choose({ rule })
  }
  // This element tree is built before Page decides whether to show it, so the reply may still be
  // missing here; hence the optional access to the honors. The other two tabs do the same with
  // their matches.
  return (
    <Page state={state}>
      <Grid state={state} menu={<Menu text={RULES[state.choice.rule].label} onTap={pick} isLarge />} />
      <HonorCard honors={state.value?.reply.honors} />
    </Page>
  )
}

export function StatLeagueView({ data }: Props) {
  const state = useStats(data, SearchType.league)
  const pick = async () => {
    // Read when the menu is tapped, so the items are those of the reply that shows at that moment.
    const competitions = state.competitions.map(({ competitionName = '', competitionID }) =>
      FormDataModel.of<FormDataModel<number>>({ label: competitionName, value: competitionID }),
    )
    const options = { items: [ALL, ...competitions], selected: state.choice.competitionID }
    const id = await FormationView.show({ title: '请选择赛事', ...options })
    // The id is enough: chooseCompetition looks up the name in the same list, and 0, which isn't
    // in it, falls back to '全部'.
    if (id !== undefined) state.chooseCompetition(id)
  }
  return (
    <Page state={state}>
      <Grid state={state} menu={<Menu text={state.choice.competitionName} onTap={pick} />} />
      <TableViewCardView matches={state.value?.reply.matchList} />
    </Page>
  )
}

/**
 * Friendly matches have no menu, so rule and competition stay at 0 and the totals switch is the
 * one thing to choose.
 */
export function StatBattleView({ data }: Props) {
  const state = useStats(data, SearchType.friendly)
  return (
    <Page state={state}>
      <Grid state={state} />
      <TableViewCardView matches={state.value?.reply.matchList} />
    </Page>
  )
}

function Page({ state, children }: { state: BasketballStatState; children: ReactNode }) {
  return <div className={styles.page}>{state.phase === 'ready' ? children : <PhaseView of={state} />}</div>
}

/**
 * The switch shows the state's present choice, which changes as soon as it is tapped, while the
 * figures go by the choice that their reply was made for. The two can differ until the reply is
 * in.
 */
function Grid({ state, menu }: { state: BasketballStatState; menu?: ReactNode }) {
  const tabs = (
    <TabBar
      look="pill"
      className={styles.types}
      tabs={STAT_TYPES}
      index={state.choice.statType}
      onChange={(statType) => void state.choose({ statType })}
    />
  )
  return <GridViewCardView left={menu} right={tabs} items={state.figures} />
}

/**
 * onTap may be async, as both pick functions are; its promise is dropped.
 */
function Menu({ text, onTap, isLarge }: { text: string; onTap: () => unknown; isLarge?: boolean }) {
  return (
    <button type="button" className={styles.menu} data-large={isLarge} onClick={() => void onTap()}>
      <span className="ellipsis">{text}</span>
      <Icon name="down" />
    </button>
  )
}
