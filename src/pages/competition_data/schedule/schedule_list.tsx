/*
 * Loads the matches of a stage, round or group and draws them as cards, with headings between
 * groups or rounds where needed. ScheduleState owns the list: its request fetches the groups,
 * flattens them into rows and then holds the score push for their matches. New props reload the
 * list only when they point to another part. ScheduleList just draws the list it is given, so the
 * page decides where the state lives.
 */
import { CompModeType } from '@/common/competition_enums'
import { PagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { MatCardView } from '@/components/match_card/mat_card_view'
import { MatTimeHeaderView } from '@/components/match_card/mat_time_header_view'
import type { CompetitionScheduleData } from '@/models/competition/competition_schedule_data'
import type { Dic, Period } from '@/models/competition/period'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { openMatch } from '@/pages/match/open_match'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { groupLabel } from '@/utils/sport/stage_names'
import styles from './schedule.module.css'

export interface ScheduleRow {
  data: CompetitionScheduleData
  match: MatInfoDataModel
  /** On the first row of a group. */
  heading?: string
}

export interface SchedulePart {
  competition: CompPageRouter
  period?: Period
  /** The round or group. Without one, the whole stage. */
  entry?: Dic
}

export function matchOf(
  data: CompetitionScheduleData,
  { sportType, competitionName, competitionRules, seasonID }: CompPageRouter,
): MatInfoDataModel {
  // The competition's fields are written over those of the match made from the record. The
  // record's own competitionName is used only where the competition has none, and the rules go in
  // under two names.
  return Object.assign(data.toMatchInfo(), {
    sportType,
    seasonID,
    competitionName: competitionName ?? data.competitionName,
    competitionRules,
    matchRules: competitionRules,
  })
}

async function _rowsOf({ competition, period, entry }: SchedulePart): Promise<ScheduleRow[]> {
  // Without a stage nothing is requested and the list is empty.
  if (!period) return []
  const groups = await new RequestTool().competition.getCompScheduleData({
    competitionID: competition.competitionID,
    mode: period.mode,
    periodID: period.periodID,
    sportType: competition.sportType,
    roundGroupValue: entry?.value,
    planID: entry?.planID,
    roundName: entry?.name,
  })
  const all = groups.flatMap((group) => group.groupScheduleList ?? [])
  const hasGroups = period.mode === CompModeType.group
  // Sorting by groupID, then matchIndex, puts the matches of a group together. Headings compare
  // neighbours only, so a scattered group would get its heading several times. Missing numbers
  // count as 0, and other modes keep the order of the answer.
  if (hasGroups)
    all.sort((a, b) => (a.groupID ?? 0) - (b.groupID ?? 0) || (a.matchIndex ?? 0) - (b.matchIndex ?? 0))

  const headingOf = (data?: CompetitionScheduleData) => {
    // Under a single round or group a heading would repeat the tab. In a group stage, an entry
    // that is a round or has no value can cover several groups, so headings stay, as they do when
    // there is no entry.
    if (entry && !(hasGroups && (entry.isRound || !entry.value))) return undefined
    return hasGroups ? groupLabel(data?.groupName) : data?.roundName
  }
  // A heading is set only where it differs from that of the row before: matches of rounds R1, R1,
  // R2 get one on the first and third. For the first row the one before is undefined, which
  // headingOf accepts.
  return all.map((data, index) => ({
    data,
    match: matchOf(data, competition),
    heading: headingOf(data) === headingOf(all[index - 1]) ? undefined : headingOf(data),
  }))
}

/**
 * Made of plain values, so that new objects for the same stage and entry, as after a reload of the
 * competition, don't load the matches again.
 */
const _keyOf = ({ competition, period, entry }: SchedulePart) =>
  [competition.competitionID, period?.periodID, entry?.planID, entry?.value, entry?.name].join()

/** The matches of one part of a competition, with live scores for as long as the view is open. */
export class ScheduleState extends ViewState<SchedulePart> {
  readonly list = this.part(
    new PagedList<ScheduleRow>({
      request: () => this._load(),
      isWhole: true,
      goesOn: true,
    }),
  )

  didUpdateProps(old: SchedulePart) {
    if (_keyOf(old) !== _keyOf(this.props)) void this.list.reload()
  }

  private async _load(): Promise<ScheduleRow[]> {
    // Reads the props at the time of loading, so a reload from didUpdateProps asks for the new
    // part.
    const rows = await _rowsOf(this.props)
    // Comes after the request because the push is held for the loaded matches; own ties it to the
    // view.
    this.own(new ScorePushReqService().holdScorePush(rows.map((row) => row.match)))
    return rows
  }
}

export function ScheduleList({ list, pullDown }: { list: PagedList<ScheduleRow>; pullDown?: boolean }) {
  return (
    <PagedListView
      list={list}
      pullDown={pullDown}
      className={styles.list}
      empty="暂无赛程"
      renderItem={({ match, heading }) => (
        <div className={styles.row}>
          {heading && <MatTimeHeaderView title={heading} />}
          <MatCardView match={match} showDate showPosition showShirtImg onTap={() => openMatch(match)} />
        </div>
      )}
    />
  )
}
