/*
 * Draws the sheet on which a user picks a team and enters it into a competition. `SelTeamState`
 * holds the list and the single selection: the rows call its `toggle` and `choosePlayers`, and the
 * main button its `enter`. Creating a team bypasses that state and gets the competition directly.
 */
import { Button } from '@/components/buttons/button'
import { EntryFormButton, EntryFormSheet } from '@/components/forms/entry_form_sheet'
import { CusNoDataView } from '@/components/lists/empty_views'
import { PagedListView } from '@/components/lists/paged_list_view'
import { Icon } from '@/components/pictures/icons'
import type { TeamModel } from '@/models/team/team_model'
import { CreateTeamView } from '@/pages/team/create_team_view'
import { useViewState } from '@/platform/view_state'
import { Stamp, TeamNaming } from '../teams/team_naming'
import styles from './sel_team.module.css'
import { type SelTeamProps, SelTeamState, stampOf } from './sel_team_state'

export default function SelTeamView(props: SelTeamProps) {
  const state = useViewState(SelTeamState, props)
  return (
    <EntryFormSheet>
      <h2 className={styles.title}>请选择一支球队参赛</h2>
      <PagedListView
        className={styles.list}
        list={state.list}
        empty={<CusNoDataView />}
        renderItem={(team) => <Row team={team} state={state} />}
      />
      <div className={styles.buttons}>
        <EntryFormButton onClick={() => state.enter()}>报名参赛</EntryFormButton>
        <EntryFormButton look="outlined" onClick={() => CreateTeamView.startFromCompetition(props.detail)}>
          创建球队
        </EntryFormButton>
      </div>
    </EntryFormSheet>
  )
}

/**
 * A team with `hasPating` is ticked and disabled whatever is selected, so its tick stands for an
 * entry and not for a choice. The details button needs a stamp, so a team without one offers just
 * its checkbox. The note on a refusal needs `isTeamAccept` to be exactly `false`; an `undefined`
 * answer shows no note.
 */
function Row({ team, state }: { team: TeamModel; state: SelTeamState }) {
  const stamp = stampOf(team)
  return (
    <article className={styles.row}>
      <label>
        <input
          type="checkbox"
          aria-label={team.teamName}
          checked={team.hasPating || state.isSelected(team)}
          disabled={team.hasPating}
          onChange={() => state.toggle(team)}
        />
        <Icon name="check" className={styles.tick} />
        <TeamNaming team={team} place={team.areaName} />
        {stamp && <Stamp {...stamp} />}
      </label>
      {stamp && (
        <Button look="outlined" size="small" onClick={() => state.choosePlayers(team)}>
          查看详情
        </Button>
      )}
      {team.hasPating && team.isTeamAccept === false && <small>球队已拒绝</small>}
    </article>
  )
}
