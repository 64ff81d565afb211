/*
 * Draws the two honour cards of the season poster, one for teams and one for players. The team
 * card has an `Honour` block for each entry of `teamHonorList`, then bars for the most goals
 * scored and the fewest conceded. The player card shows two leaders and the first three scorers.
 * Everything is read from `season`, and a missing player or team leaves its text blank while the
 * frame around it stays.
 */
import type {
  CompetitionFullStatisticSubModel,
  TeamHonorModel,
} from '@/models/competition/competition_full_statistic_model'
import { Res } from '@/utils/look/res'
import { StringTool } from '@/utils/text/string_tool'
import { countText, type SeasonProps, StatModuleCard } from './card'
import styles from './season.module.css'

/**
 * Prizes past this number are printed as separate lines below the table.
 */
const PRIZES_IN_TABLE = 3
/** What the lines of a prize's cell, and of the team beside a player, hold. */
const PRIZE_TEAM_LENGTH = 24
/**
 * Also used for the teams of the three top scorers, not just those in `PlayerBar`.
 */
const TEAM_LENGTH = 16

/**
 * A missing `teamHonorList` draws no blocks, but the two bars below are drawn regardless.
 */
export function TeamGlory({ season }: SeasonProps) {
  return (
    <StatModuleCard title="球队荣耀榜">
      {season.teamHonorList?.map((honour, at) => (
        <Honour key={at} honour={honour} />
      ))}
      <TeamBar title="进球数最多球队" value={season.maxGoalCount} team={season.maxGoalsTeam} />
      <hr />
      <TeamBar title="失球数最少球队" value={season.minFumbleCount} team={season.minFumbleTeam} />
    </StatModuleCard>
  )
}

function Honour({ honour: { title, details = [] } }: { honour: TeamHonorModel }) {
  // `toSorted` returns a copy, so drawing doesn't reorder the season's data. Ranks 3, 1, 2 become
  // 1, 2, 3. A pair in which either rank is missing or 0 compares as equal, so the order is
  // certain only when every prize has a rank.
  const prizes = details.toSorted((a, b) => (a.rank && b.rank ? a.rank - b.rank : 0))
  // With five prizes, three fill the table and two follow as lines. With none, only the honour's
  // title remains, because an empty table would still leave its frame.
  const first = prizes.slice(0, PRIZES_IN_TABLE)
  return (
    <div className={styles.honour}>
      <h3>{title}</h3>
      {first.length > 0 && (
        <table>
          <thead>
            <tr>
              {first.map(({ rankName }, at) => (
                <th key={at}>{rankName}</th>
              ))}
            </tr>
          </thead>
          <tbody>
            <tr>
              {first.map(({ teamName }, at) => (
                <td key={at}>{StringTool.shorten(teamName, PRIZE_TEAM_LENGTH)}</td>
              ))}
            </tr>
          </tbody>
        </table>
      )}
      {prizes.slice(PRIZES_IN_TABLE).map(({ rankName, teamName }, at) => (
        <p key={at}>
          <b>{rankName}</b>
          {teamName}
        </p>
      ))}
    </div>
  )
}

/**
 * Marks values of three characters or more, such as 128, as long so that the style sheet can treat
 * them differently. For shorter ones undefined removes the attribute altogether.
 */
const TeamBar = ({ title, value, team }: { title: string; value?: number; team?: string }) => (
  <div className={styles.team}>
    <b data-long={countText(value).length > 2 || undefined}>{countText(value)}</b>
    <p>
      <strong>{title}</strong>
      {team}
    </p>
  </div>
)

export function PlayerGlory({ season }: SeasonProps) {
  const { maxGoalPlayer, maxAssistPlayer, firstPlayer, secondPlayer, thirdPlayer } = season
  // Matched by position to the list of players below, so both have to run from first to third
  // place. The same position gives the image its alternative text of 1 to 3.
  const medals = [Res.dataRankOne, Res.dataRankTwo, Res.dataRankThree]
  return (
    <StatModuleCard title="球员荣耀榜">
      <PlayerBar title="进球数最多" icon={Res.goals} player={maxGoalPlayer} prize={Res.trophy} />
      <PlayerBar title="助攻最多" icon={Res.assist} player={maxAssistPlayer} prize={Res.voteRankGold} />
      <h3 className={styles.banner}>射手榜排行前三</h3>
      <ol className={styles.scorers}>
        {[firstPlayer, secondPlayer, thirdPlayer].map((player, at) => (
          <li key={at}>
            <img src={medals[at]} alt={String(at + 1)} />
            <b className="ellipsis">{player?.playerName}</b>
            <span>{StringTool.shorten(player?.teamName, TEAM_LENGTH)}</span>
          </li>
        ))}
      </ol>
    </StatModuleCard>
  )
}

interface PlayerBarProps {
  title: string
  icon: string
  /**
   * Optional, so a season without such a player still shows the title and both images, with no
   * name between them.
   */
  player?: CompetitionFullStatisticSubModel
  prize: string
}

const PlayerBar = ({ title, icon, player, prize }: PlayerBarProps) => (
  <div className={styles.player}>
    <h3>
      <img src={icon} alt="" />
      {title}
    </h3>
    <p>
      <b className="ellipsis">{player?.playerName}</b>
      <span>{StringTool.shorten(player?.teamName, TEAM_LENGTH)}</span>
    </p>
    <img src={prize} alt="" />
  </div>
)
