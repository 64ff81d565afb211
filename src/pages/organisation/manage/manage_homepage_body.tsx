/*
 * Shows the managers of an organisation its tools and its statistics under a collapsing picture
 * header. The arguments identify the organisation and feed the routes to the tools, while the
 * loader fetches the full record with its figures. Editing the details opens another page, and
 * what that page returns is written into the loaded record, so no second request is needed. The
 * scroll progress goes to a separate model that the bar reads.
 */
import { useState } from 'react'
import { NavMoreButton } from '@/components/bars/app_nav_bar'
import { CollapsingView } from '@/components/collapsing/collapsing_view'
import { PictureBar } from '@/components/collapsing/picture_bar'
import { InkWellColumnView } from '@/components/forms/ink_well_column_view'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { OrganisationHead } from '@/components/organisation/organisation_head'
import { shareOrganisation } from '@/components/organisation/share_organisation'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { OrganizationDetailsAppBarModel } from '@/provider/app_bar_models'
import { RequestTool } from '@/request/request_tool'
import { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import frame from '../page.module.css'
import { MineOrganizAccessView, MineOrganizFansView, MineOrganizMatView } from './figure_cards'
import styles from './manage_homepage.module.css'
import { OrganizDataStaticsView } from './organiz_data_statics_view'

export default function ManageOrganizHomepageView({ args }: { args: OrganiDetailModel }) {
  const { organizationID, name, logo, sportType, organizationType: organizationKind } = args
  // Created through the initialiser so that one model lives as long as the page. A new one on each
  // render would lose the progress written by the collapsing view.
  const [appBar] = useState(() => new OrganizationDetailsAppBarModel())
  const loader = useLoader<OrganiDetailModel>({
    request: () => new RequestTool().organization.getOrganizationIndex(organizationID),
    isOwn: true,
  })
  const organisation = loader.value
  // A function, so that each tap gets a fresh router. Both kinds are that of the organisation
  // itself, because these tools manage it and not one of its partners.
  const router = () =>
    OrganiPageRouter.of({
      organizationID,
      name,
      logo,
      sportType,
      partnerKind: organizationKind,
      organizationKind,
    })

  // Waits for the edit page to close and takes over what it saved.
  const edit = async () => {
    const saved = await G.pushNamedCallBack('/organizationDetailsEdit', organizationID)
    // Leaving the edit page without a result changes nothing. Without a loaded record there is
    // nothing to write into either.
    if (!saved || !organisation) return
    // These names hide the ones taken from the arguments above; within this function they mean the
    // saved values.
    const { name, logo, pic, introduction } = saved
    // The loaded record is changed in place, so its statistics and other fields stay as they are.
    // Going through setState lets the loader know of the change.
    loader.setState(() => Object.assign(organisation, { name, logo, pic, introduction }))
  }
  const tools = [
    { label: '机构信息', icon: 'cooperation_organization_info', open: () => void edit() },
    {
      label: '资讯管理',
      icon: 'cooperation_info_manage',
      // The contents and authority pages get the whole router, while the edit page above needs
      // only the id.
      open: () => G.pushNamed('/manageOrganizationContents', router()),
    },
    {
      label: '权限管理',
      icon: 'cooperation_permission_manage',
      open: () => G.pushNamed('/manageOrganizationAuthority', router()),
    },
  ]

  return (
    <div className={frame.page}>
      <CollapsingView
        header={<OrganisationHead organisation={organisation} sportType={sportType} />}
        appBar={
          <PictureBar
            title={organisation?.name}
            appBar={appBar}
            actions={
              loader.phase !== 'loading' && (
                <NavMoreButton onTap={() => shareOrganisation(organisation, organizationID)} />
              )
            }
          />
        }
        floorOpacity={false}
        topOpacityDist={0.5}
        callback={(progress) => {
          // The progress is kept in the model instead of in state of this component, so scrolling
          // sets no state here.
          appBar.operator = progress
        }}
      >
        <div className={styles.content}>
          <LoaderView loader={loader}>
            {({ statsData }) => (
              <>
                <section className={styles.section}>
                  <h2>管理工具</h2>
                  <nav className={styles.tools}>
                    {tools.map(({ label, icon, open }) => (
                      <InkWellColumnView
                        key={label}
                        label={label}
                        icon={Res.png(icon)}
                        paddingTop={12}
                        onTap={open}
                      />
                    ))}
                  </nav>
                </section>
                <section className={styles.section}>
                  <h2>机构统计</h2>
                  <div className={styles.figures}>
                    <MineOrganizFansView data={statsData?.fansData} />
                    <MineOrganizMatView data={statsData?.competitionData} />
                    <MineOrganizAccessView data={statsData?.competitionVisitData} />
                  </div>
                  <div className={styles.tiles}>
                    {statsData?.data?.map((data, at) => (
                      <OrganizDataStaticsView key={at} data={data} organisation={args} />
                    ))}
                  </div>
                </section>
              </>
            )}
          </LoaderView>
        </div>
      </CollapsingView>
    </div>
  )
}
