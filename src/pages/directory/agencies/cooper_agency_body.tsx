/*
 * Shows agencies in tabs by kind, with a search by name and city above them. CooperAgencyState
 * holds the tabs, the chosen index, the place and the current search; the head sends changes to
 * it, and the tabs read the search back from it. Each tab keeps the search it last loaded with, so
 * typing a name reloads the visible tab and not all of them at once.
 */
import { useState } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { SearchBox } from '@/components/forms/search_box'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { LocationView } from '@/pages/city/location_view'
import { useViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import type { CooperationAgencyControllerRouter, OrganiPageRouter } from '@/routes/entity/competition_routers'
import { Res } from '@/utils/look/res'
import styles from './agencies.module.css'
import { CooperAgencyContentView } from './agency_list'
import { type AgencySearch, CooperAgencyState } from './cooper_agency_state'

export default function CooperAgencyController(props: { args?: CooperationAgencyControllerRouter }) {
  const state = useViewState(CooperAgencyState, props)
  const { tabs, index, search } = state
  // With isSingleKind both the tab bar and the registration button are left out.
  const { isSingleKind = false, organization, organizationType } = props.args ?? {}
  // The pages wait until the state has a search, so no list is requested before then. Giving an
  // organizationType withholds the organization from the tabs, which removes both the cooperation
  // buttons and the filter by sport.
  return (
    <>
      <CooperAgencyHeadView state={state} hidesTabs={isSingleKind} />
      {search && (
        <CusTabBarV index={index} onChange={(at) => state.select(at)} className={styles.pages}>
          {tabs.map(({ tabType }, at) => (
            <Agencies
              key={tabType}
              kind={tabType}
              search={search}
              isShown={at === index}
              organization={organizationType === undefined ? organization : undefined}
            />
          ))}
        </CusTabBarV>
      )}
      {!isSingleKind && (
        <footer className={styles.register}>
          <Button wide size="large" onClick={() => state.register()}>
            申请入驻
          </Button>
        </footer>
      )}
    </>
  )
}

/**
 * The head stays outside the search condition, so the name and the city can be set before any list
 * is there. The keyword is trimmed, and blank input therefore searches with an empty name.
 */
function CooperAgencyHeadView({ state, hidesTabs }: { state: CooperAgencyState; hidesTabs: boolean }) {
  const { tabs, index, place } = state
  return (
    <>
      <AppNavBar
        titleView={
          <SearchBox
            hint="请输入机构名称搜索"
            onSearch={(text) => state.searchFor({ keyword: text.trim() })}
          />
        }
        actions={
          <CusIconBtn
            className={styles.city}
            icon={Res.png('position')}
            iconSize={28}
            interval={6}
            tinted
            text={LocationView.textOf(place)}
            onTap={() => void state.chooseCity()}
          />
        }
      />
      {!hidesTabs && (
        <TabBar
          look="stroke"
          scrollable
          tabs={tabs.map(({ tabName }) => tabName)}
          index={index}
          onChange={(at) => state.select(at)}
        />
      )}
    </>
  )
}

interface Props {
  kind: number | undefined
  search: AgencySearch
  isShown: boolean
  organization?: OrganiPageRouter
}

/** A tab out of sight takes a new search only when it is shown again. */
function Agencies({ kind, search: latest, isShown, organization }: Props) {
  // This copy is what the tab's list was loaded for, and it may lag behind the latest search while
  // the tab is hidden.
  const [search, setSearch] = useState(latest)
  // React renders again at once when state is set during rendering, before the list below sees the
  // old search. Searches are compared by identity, so a new search has to be a new object; the
  // comparison also ends the repetition, since both are equal on the second pass.
  if (isShown && search !== latest) setSearch(latest)
  const { keyword, cityID } = search
  // The query names the keyword and the city, which can change under a mounted tab. The kind is
  // not in it because the tab is keyed by its kind, so another kind gets a list of its own.
  return (
    <CooperAgencyContentView
      request={(page) =>
        new RequestTool().organization.getOrganizationList({
          cityID,
          name: keyword,
          organizationType: kind,
          page,
        })
      }
      query={[keyword, cityID]}
      organization={organization}
    />
  )
}
