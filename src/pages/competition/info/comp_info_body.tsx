/*
 * Shows a competition's information in two tabs, one with facts and rules as label and value
 * pairs, the other with the charter as rich text. The main record is loaded once for both tabs,
 * and the sponsor content is a second request made by the first tab. One index drives both the tab
 * bar and the pages, so a tap on the bar and a change of page keep each other in step.
 */
import { useState } from 'react'
import { SportType } from '@/common/sport_type'
import { CusNoDataView } from '@/components/lists/empty_views'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { CusTextHtmlView } from '@/components/text/cus_text_html_view'
import type { CompInfoModel } from '@/models/competition/comp_info_model'
import { RequestTool } from '@/request/request_tool'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import styles from './comp_info.module.css'
import { factRows, ruleRows } from './info_rows'

type Props = { router: CompPageRouter }

export default function CompetitionInfoWidget({ router }: Props) {
  const { competitionID, sportType, seasonID } = router
  // Lives above the loader view, so the chosen tab does not depend on whether the record has
  // arrived.
  const [index, setIndex] = useState(0)
  const loader = useLoader({
    request: () => new RequestTool().competition.getCompetitionInfo({ competitionID, sportType, seasonID }),
  })
  // The bar stands outside the loader view and can be used while the record is still loading.
  return (
    <>
      <TabBar
        look="pill"
        className={styles.switch}
        tabs={['信息', '简介']}
        index={index}
        onChange={setIndex}
      />
      <LoaderView loader={loader}>
        {(info) => (
          <CusTabBarV index={index} onChange={setIndex}>
            <CompInfoInfoView info={info} router={router} />
            <CompInfoBriefView charter={info.charter} />
          </CusTabBarV>
        )}
      </LoaderView>
    </>
  )
}

function CompInfoInfoView({ info, router: { competitionID, sportType } }: Props & { info: CompInfoModel }) {
  // The sponsor request has its own code for the sport: 1 for football, 2 for anything else.
  const relatedType = sportType === SportType.football ? 1 : 2
  // Loaded apart from the record, so the tab need not wait for it. Until a value is there,
  // factRows falls back to an empty list and the other rows are shown without the additions.
  const additions = useLoader({
    request: () =>
      new RequestTool().competition.getSponsorContent({ relatedType, relatedTypeID: competitionID }),
  })
  return (
    <div className={styles.scroller}>
      {[factRows(info, additions.value), ruleRows(info, sportType)].map((rows, part) => (
        <dl key={part} className={styles.rows}>
          {rows.map(([label, value], at) => (
            <div key={at}>
              <dt>{label}</dt>
              <dd className="clamp">{value}</dd>
            </div>
          ))}
        </dl>
      ))}
    </div>
  )
}

function CompInfoBriefView({ charter }: { charter?: string }) {
  // An empty charter is treated like a missing one.
  if (!charter) return <CusNoDataView height={560} />
  return (
    <div className={styles.scroller}>
      <CusTextHtmlView className={styles.charter} data={charter} />
    </div>
  )
}
