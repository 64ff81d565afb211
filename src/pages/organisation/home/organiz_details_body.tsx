/*
 * Draws the public page of an organisation: a collapsing head with its figures, and four tabs
 * below. The arguments supply the id for the request, and what is loaded then fills the head and
 * decides which parts appear. While loading, a plain loading page stands in for everything; after
 * a failure the head and bar remain, and a message takes the place of the tabs. One index joins
 * the tab bar and the swiped pages, so either can move the other.
 */
import { useState } from 'react'
import { FavType } from '@/common/fav_type'
import { NavMoreButton } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { CollapsingView } from '@/components/collapsing/collapsing_view'
import { PictureBar } from '@/components/collapsing/picture_bar'
import { LoadingPage } from '@/components/lists/empty_views'
import { useLoader } from '@/components/lists/loader'
import { PhaseView } from '@/components/lists/loader_view'
import { OrganisationHead } from '@/components/organisation/organisation_head'
import { shareOrganisation } from '@/components/organisation/share_organisation'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { cx } from '@/platform/class_names'
import { screen } from '@/platform/screen'
import { OrganizationDetailsAppBarModel } from '@/provider/app_bar_models'
import { RequestTool } from '@/request/request_tool'
import { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import frame from '../page.module.css'
import styles from './organiz_details.module.css'
import { CooperationOrgs, OrganisationStats } from './organiz_figures'
import { OrganizMatchView } from './organiz_match_view'
import { showRegisterBottomSheet } from './register_sheet'

/**
 * These three tabs are imported dynamically, so a bundler can keep their code out of this page's
 * own. Each module must keep its component as the default export. The first tab is shown at once
 * and is imported statically.
 */
const OrganizContentView = screen(() => import('./organiz_content_view'))
const OrganizCooperationView = screen(() => import('./organiz_cooperation_view'))
const OrganizCompetitionsView = screen(() => import('./organiz_competitions_view'))

/**
 * The order must match that of the children of CusTabBarV, as both go by the same index: 0 is the
 * matches, 3 the competitions.
 */
const TABS = ['比赛', '资讯', '合作', '赛事']
const PUBLIC_PAGE = { indexType: 0 }

export default function OrganizDetailsView({ args }: { args: OrganiDetailModel }) {
  const { organizationID, sportType } = args
  // The initialiser makes one model per mounted page. Made in the body, a new one would replace it
  // on each render and lose the scroll progress.
  const [appBar] = useState(() => new OrganizationDetailsAppBarModel())
  const [index, setIndex] = useState(0)
  const loader = useLoader<OrganiDetailModel>({
    isPersonal: true,
    request: () => new RequestTool().organization.getOrganizationIndex(organizationID, PUBLIC_PAGE),
  })
  const organisation = loader.value
  // This return must stay below the hooks, which React needs to be called in the same order on
  // each render.
  if (loader.phase === 'loading') return <LoadingPage />

  // Following needs the loaded organisation. Sharing is offered without it too, and therefore gets
  // the id from the arguments as well.
  const actions = (
    <div className={styles.actions}>
      {organisation && (
        <FollowBtniew
          className={styles.follow}
          favoriteID={organizationID?.toString()}
          favType={FavType.organization}
          sportType={organisation.sportType}
          unText="+ 关注"
          overlay
        />
      )}
      <NavMoreButton onTap={() => shareOrganisation(organisation, organizationID)} />
    </div>
  )
  // Undefined after a failed load, so the head then shows no register button.
  const register = organisation && (
    <Button look="plain" className={styles.register} onClick={() => showRegisterBottomSheet(organisation)}>
      注册
    </Button>
  )
  // The scroll progress is written into the model that PictureBar holds, and no state of this page
  // is set for it. The head takes the sport from the arguments, which are there even when the load
  // has failed.
  return (
    <div className={cx(frame.page, styles.page)} onPointerDown={G.hideKeyboard}>
      <CollapsingView
        header={
          <OrganisationHead organisation={organisation} sportType={sportType} action={register}>
            {organisation && (
              <>
                <OrganisationStats organisation={organisation} />
                <CooperationOrgs organisations={organisation.cooperationOrgs ?? []} />
              </>
            )}
          </OrganisationHead>
        }
        appBar={<PictureBar title={organisation?.name} appBar={appBar} actions={actions} />}
        floorOpacity={false}
        topOpacityDist={0.5}
        callback={(progress) => {
          appBar.operator = progress
        }}
      >
        {organisation ? (
          <>
            <div className={styles.tabBar}>
              <TabBar look="pill" className={styles.tabs} tabs={TABS} index={index} onChange={setIndex} />
            </div>
            <CusTabBarV index={index} onChange={setIndex}>
              <OrganizMatchView organizationID={organizationID} />
              <OrganizContentView args={_routerOf(organisation)} />
              <OrganizCooperationView organizationID={organizationID} />
              <OrganizCompetitionsView organizationID={organizationID} />
            </CusTabBarV>
          </>
        ) : (
          <PhaseView of={loader} views={{ failed: '暂无数据' }} />
        )}
      </CollapsingView>
    </div>
  )
}

/**
 * What is organizationType in the model is organizationKind in the router. No partnerKind is set,
 * and the tab with the posts reads just the id, name and logo.
 */
function _routerOf({ organizationID, name, logo, organizationType }: OrganiDetailModel): OrganiPageRouter {
  return OrganiPageRouter.of({ organizationID, name, logo, organizationKind: organizationType })
}
