/*
 * Draws a table for each group of a stage, marking the qualifying rows and the two teams of a
 * given match. The outer component only splits the groups and passes its props down; each table
 * then works out its title, columns and links from them. Rows lead to the team's page, and a table
 * of the group mode also opens a sheet with that group's matches.
 */
import { CompModeType } from '@/common/competition_enums'
import { CardTap } from '@/components/buttons/card_tap'
import { SheetFrame, SheetHeader } from '@/components/dialog/sheet_frame'
import { Icon } from '@/components/pictures/icons'
import { Dic, Period } from '@/models/competition/period'
import type { CompetitionScoreRankGroupData, CompScore } from '@/models/competition/score_rank'
import type { MatchBase } from '@/models/match/match_base'
import { cx } from '@/platform/class_names'
import { tryParseInteger } from '@/platform/loose'
import { showSheet } from '@/platform/navigator'
import { screen } from '@/platform/screen'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { StyleUtil } from '@/utils/look/style_util'
import { groupLabel } from '@/utils/sport/stage_names'
import { openTeam } from './links'
import { columnsOf, type TableRules } from './table/columns'
import styles from './table/table.module.css'
import { TeamLogo } from './team_logo'

/**
 * Loaded by dynamic import, as it is needed only inside the sheet.
 */
const GroupSchedule = screen(() => import('./schedule/group_schedule_body'))

interface Props extends TableRules {
  score: CompScore
  competitionID: number | undefined
  seasonID: number | undefined
  /** Its two teams stand out. */
  match?: MatchBase
  /** Players per side, where no match tells them. */
  competitionRules?: number
  className?: string
}

/** The points tables of a stage, one for each group. */
export function GroupMatView(props: Props) {
  const groups = props.score.scoreRankGroupList ?? []
  // Without groups there is not even the wrapper, so the caller's class leaves no empty box.
  if (groups.length === 0) return null
  return (
    <div className={cx(styles.tables, props.className)}>
      {groups.map((group, index) => (
        <Table key={index} {...props} group={group} />
      ))}
    </div>
  )
}

function Table({ group, score, match, ...props }: Props & { group: CompetitionScoreRankGroupData }) {
  const { sportType, competitionID, seasonID } = props
  // An explicit value wins, then the match's own rules, then those of its competition. The default
  // applies only to undefined.
  const { competitionRules = match?.matchRules ?? match?.competitionRules } = props
  // Carries the competition to the team pages and to the sheet.
  const competition = CompPageRouter.of({ sportType, competitionID, seasonID, competitionRules })
  const columns = columnsOf(props)
  // A missing mode becomes NaN, which equals no mode, so the table is then treated as neither
  // group nor league.
  const mode = Number(score.periodMode)
  const name = mode === CompModeType.group ? groupLabel(group.groupName) : group.groupName
  // A league shows 排名 even if its group has a name; other modes use the name and fall back to 排名
  // when it is empty.
  const title = (mode !== CompModeType.league && name) || '排名'
  // The count may be missing or not numeric, and both end as 0 with no row marked. With 2, the
  // rows at index 0 and 1 qualify and the first also carries the 出线区 label.
  const qualifying = Number(group.winOutTeamsNum) || 0
  // Missing IDs are dropped, since otherwise a row without a team ID would match them and stand
  // out.
  const marked = [match?.homeTeamID, match?.awayTeamID].filter(Boolean)

  // Stage and group are rebuilt from their IDs alone, which is all the schedule is given to find
  // its matches. The button for this exists only in the group mode, so the heading uses the group
  // label.
  const showSchedule = () =>
    showSheet(
      <SheetFrame className={styles.sheet}>
        <SheetHeader>{name}赛程</SheetHeader>
        <GroupSchedule
          competition={competition}
          period={Period.of({ periodID: tryParseInteger(score.periodID), mode })}
          entry={Dic.of({ value: tryParseInteger(group.groupID) })}
        />
      </SheetFrame>,
    )

  return (
    <div>
      <table className={styles.table} aria-label={title}>
        <thead>
          <tr>
            <th className="ellipsis">{title}</th>
            {columns.map(({ title, width }) => (
              <th key={title} style={{ width: StyleUtil.css(width) }}>
                {title}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {group.scoreRankList?.map((row, index) => (
            <tr
              key={index}
              data-qualifies={index < qualifying || undefined}
              aria-current={marked.includes(row.teamID) || undefined}
            >
              <th>
                <div className={styles.team}>
                  <CardTap label={row.teamName} onTap={() => openTeam(competition, row)} />
                  {index === 0 && qualifying > 0 && <small className={styles.zone}>出线区</small>}
                  <b>{row.rank ?? index + 1}</b>
                  <TeamLogo url={row.teamLogo} sportType={sportType} />
                  <span className="clamp">{row.teamName}</span>
                </div>
              </th>
              {columns.map(({ title, cell }) => (
                <td key={title}>{cell(row)}</td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
      {mode === CompModeType.group && (
        <button type="button" className={styles.link} onClick={showSchedule}>
          {name}赛程
          <Icon name="forward" />
        </button>
      )}
    </div>
  )
}
