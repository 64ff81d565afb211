/*
 * Loads the squad tab of a match and draws one titled card for each section. The reply passes
 * through squadSections, which drops and adds sections, and each card then shows a table or one of
 * two empty views. The check for players decides both that choice and whether the share button
 * appears, so a tab of empty cards offers no poster.
 */
import { CusTBarGradientCardView } from '@/components/cards/gradient_cards'
import { ShareBtnView } from '@/components/competition/share_btn_view'
import { CusNoDataView, CusNoSquadView } from '@/components/lists/empty_views'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import type { TeamSquadDataModel } from '@/models/team/team_squad_data_model'
import { openSquadPoster } from '@/pages/match_poster/open_squad_poster'
import { RequestTool } from '@/request/request_tool'
import type { TabProps } from '@/service/match_details/tabs'
import tabStyles from '../common/tab.module.css'
import styles from './squad.module.css'
import { ABSENCES, squadSections } from './squad_sections'
import { TeamSquadTable } from './team_squad_table'

const EMPTY_HEIGHT = 350

export default function TeamSquadListBody({ detail, tabID }: TabProps) {
  const { matchID, sportType } = detail
  const loader = useLoader({
    belongsTo: detail,
    // A quiet load is sent as a background request, and its result is treated differently below.
    async request(isQuiet) {
      const request = new RequestTool().matchDetails
      const data = await request.matchDetail({ matchID, sportType, tabID }, { inBackground: isQuiet })
      // Without data, a quiet load gives undefined rather than a set of empty cards. A load that
      // isn't quiet still goes through squadSections, which adds the absences card but no roster
      // card, as undefined isn't an empty array.
      return data || !isQuiet ? squadSections(data?.modeData) : undefined
    },
  })
  return (
    <div className={tabStyles.tab}>
      <LoaderView loader={loader} scrolls>
        {(sections) => (
          <div className={tabStyles.cards}>
            {sections.map((section, at) => (
              <CusTBarGradientCardView key={at} title={section.sectionName} className={styles.card}>
                <Section section={section} sportType={sportType} />
              </CusTBarGradientCardView>
            ))}
          </div>
        )}
      </LoaderView>
      {loader.value?.some(_hasPlayers) && <ShareBtnView label="分享" onTap={() => openSquadPoster(detail)} />}
    </div>
  )
}

/**
 * One side is enough: 0 home and 3 away players count as a squad. Missing lists count as empty.
 */
const _hasPlayers = ({ homePlayers = [], awayPlayers = [] }: TeamSquadDataModel) =>
  homePlayers.length + awayPlayers.length > 0

function Section({ section, sportType }: { section: TeamSquadDataModel; sportType?: number }) {
  const { homePlayers = [], awayPlayers = [], sectionType } = section
  if (_hasPlayers(section)) {
    return <TeamSquadTable {...{ homePlayers, awayPlayers, sectionType, sportType }} />
  }
  // Empty absences get the general empty view, while other sections get the squad's own, which
  // depends on the sport.
  if (sectionType === ABSENCES) return <CusNoDataView height={EMPTY_HEIGHT} />
  return <CusNoSquadView height={EMPTY_HEIGHT} sportType={sportType} />
}
