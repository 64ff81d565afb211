/*
 * Draws the searchable list of an organisation's partners of one kind, with the tools to add or
 * invite more. Everything that changes lives in the state object: the field and the buttons call
 * its methods, and the view is drawn from its text, keyword and list. Each row asks the state
 * which action it offers, so the rules about a partner's status stay out of the markup.
 */
import { ExtensionOrganiType, OrganiType } from '@/common/organization_enums'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { SearchField } from '@/components/forms/search_field'
import { PagedListView } from '@/components/lists/paged_list_view'
import { BaseContentItemView } from '@/components/organisation/base_content_item_view'
import { openPartner } from '@/components/organisation/open_partner'
import { getFirstTitleByType, getSecondTitleByType } from '@/components/organisation/organisation_lines'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { useViewState } from '@/platform/view_state'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import frame from '../page.module.css'
import styles from './cooperation.module.css'
import { MineCooperOrganizListState } from './mine_cooper_list_state'

export default function MineCooperOrganizListView(props: { args: OrganiPageRouter }) {
  const state = useViewState(MineCooperOrganizListState, props)
  // The invite button needs both a manager and partners that are competitions, as those alone can
  // serve as templates.
  const { partnerKind, isManager } = props.args
  // The field can be cleared while it looks empty: submitting blanks empties text but leaves the
  // former keyword, which still narrows the rows. The keyboard is hidden by a touch on the list
  // area, not on the bar, or the field would lose it when tapped.
  return (
    <div className={frame.page}>
      <AppNavBar
        titleView={
          <SearchField
            value={state.text}
            hint={`搜索${ExtensionOrganiType.name(partnerKind)}`}
            clears={state.text !== '' || state.keyword !== ''}
            onChange={(text) => state.type(text)}
            onSubmit={() => state.search()}
            onClear={() => state.clear()}
          />
        }
        actions={
          isManager && (
            <div className={styles.tools}>
              {partnerKind === OrganiType.Competition && (
                <button type="button" aria-label="邀请赛事入驻" onClick={() => state.invite()}>
                  <img src={Res.png('organization_manage_invite_competition')} alt="" />
                </button>
              )}
              <button type="button" aria-label="添加" onClick={() => state.add()}>
                <img src={Res.png('album_add')} alt="" />
              </button>
            </div>
          )
        }
      />
      <div className={frame.page} onPointerDown={G.hideKeyboard}>
        <PagedListView
          className={frame.card}
          list={state.list}
          renderItem={(row) => <Partner state={state} row={row} />}
        />
      </div>
    </div>
  )
}

function Partner({ state, row }: { state: MineCooperOrganizListState; row: OrganiDetailModel }) {
  const { partnerKind } = state.props.args
  // A status that is neither linked nor pending has no action, hence the empty object: label is
  // then undefined and no button is drawn. A pending row with activeCooperative has a label but no
  // act, so its button is shown disabled.
  const { label, act } = state.actionOf(row) ?? {}
  // The callback given to openPartner reads the list again by the text as it stands in the field,
  // even if that was not submitted.
  return (
    <BaseContentItemView
      title={row.name}
      logo={row.logo}
      first={getFirstTitleByType(partnerKind, row)}
      second={getSecondTitleByType(partnerKind, row)}
      onTap={() => openPartner(row, () => state.refresh())}
      action={
        label && (
          <Button size="small" className={styles.action} disabled={!act} data-costs onClick={act}>
            {label}
          </Button>
        )
      }
    />
  )
}
