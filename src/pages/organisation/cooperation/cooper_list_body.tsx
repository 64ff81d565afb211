/*
 * Shows what the user can offer for cooperation in two cards, those still free and those already
 * applied for or linked. All rows come from the loader in `CooperListState`; the buttons call its
 * `apply` and `cancel`, which put a changed party into the other card. The status of a party picks
 * both its detail line and its action.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { LoaderView } from '@/components/lists/loader_view'
import { BaseContentItemView } from '@/components/organisation/base_content_item_view'
import { cx } from '@/platform/class_names'
import { useSettled } from '@/platform/use_settled'
import { useViewState } from '@/platform/view_state'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import frame from '../page.module.css'
import { CooperListState } from './cooper_list_state'
import styles from './cooperation.module.css'
import type { OwnParty } from './parties'

/** The user's organisations, competitions or teams, by the kind in `args`. */
export default function CooperListView(props: { args: OrganiPageRouter }) {
  const state = useViewState(CooperListState, props)
  const { texts, free, linked } = state
  return (
    <div className={frame.page}>
      <AppNavBar title={texts.title(props.args)} />
      <LoaderView loader={state.loader} scrolls>
        {() => (
          <>
            <Card title={texts.choose} parties={free} state={state} />
            <Card title={texts.linked} parties={linked} state={state} />
          </>
        )}
      </LoaderView>
    </div>
  )
}

function Card({ title, parties, state }: { title: string; parties: OwnParty[]; state: CooperListState }) {
  // Compared by identity: each move or reload sets a new array. Both cards watch the same value,
  // so both stop taking taps together, also the one that the row has left.
  const { value } = state.loader
  // The rows have moved, and a tap may still be meant for the one that was there.
  const isSettling = value !== useSettled(value)
  // Comes after the hook, which has to run on every render, with or without rows. An empty card
  // vanishes along with its title.
  if (parties.length === 0) return null
  return (
    <section className={cx(frame.card, styles.card)} inert={isSettling} data-costs>
      <h2>{title}</h2>
      {parties.map((party) => (
        <BaseContentItemView
          key={party.id}
          title={party.name}
          logo={party.logo}
          placeholder={state.texts.placeholder}
          first={party.details[party.status === 0 ? 0 : 1]}
          action={<Action party={party} state={state} />}
        />
      ))}
    </section>
  )
}

/**
 * Only 0 and 1 can be acted on; 2 and 3 are plain notes, and any other status shows nothing.
 */
function Action({ party, state }: { party: OwnParty; state: CooperListState }) {
  switch (party.status) {
    case 0:
      return (
        <Button size="small" className={styles.action} onClick={() => void state.apply(party)}>
          {state.texts.apply}
        </Button>
      )
    case 1:
      return (
        <Button size="small" className={styles.action} onClick={() => void state.cancel(party)}>
          取消合作
        </Button>
      )
    case 2:
      return <span className={styles.note}>待对方确认</span>
    case 3:
      return <span className={styles.note}>已拒绝</span>
  }
  return null
}
