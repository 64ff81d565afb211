import { CusMatchInfoCardView } from '@/components/cards/cus_match_info_card_view'
import { CusNoNetView } from '@/components/lists/empty_views'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { CompData } from '@/models/match/mat_comp'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { openCompetition } from '@/pages/competition/comp_details_view'
import { SportTool } from '@/utils/sport/sport_tool'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './competitions.module.css'
import { useOrganizationCompetitions } from './organization_competitions'

const DAY = 'yyyy-MM-dd'

export default function SpecialTopicCompView({ organization }: { organization: OrganiDetailModel }) {
  const list = useOrganizationCompetitions(organization.organizationID)
  return (
    <PagedListView
      className={styles.tab}
      list={list}
      failed={<CusNoNetView onTap={() => void list.reload()} />}
      renderItem={(row) => (
        <div className={styles.row}>
          <_Competition data={row} />
        </div>
      )}
    />
  )
}

function _Competition({ data }: { data: CompData }) {
  const { competition, season, cityName } = data
  const sportType = competition?.sportType
  return (
    <CusMatchInfoCardView
      className={styles.card}
      title={competition?.name}
      logoUrl={season?.competitionLogo}
      startText={TimeTool.formatDate(season?.startDate, DAY)}
      endText={TimeTool.formatDate(season?.endDate, DAY)}
      cityText={cityName}
      state={season?.state}
      showRules={season?.competitionRules !== undefined}
      ruleTexts={[`${SportTool.getSportName(sportType)}${season?.competitionRules}人制`]}
      sportType={sportType}
      onTap={() => openCompetition(competition)}
    />
  )
}
