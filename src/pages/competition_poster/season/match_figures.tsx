/*
 * Draws two cards of figures for the season poster: the reach of the competition, and its goals,
 * cards and records. Each card first sets out its figures as short lists of tuples and then maps
 * them to list items, so a new figure needs only a new tuple. Numbers become text through the
 * helpers shared with the other cards, which print a missing figure as 0. `Best` draws the records
 * at the end of the second card.
 */
import type { ReactNode } from 'react'
import { Icon } from '@/components/pictures/icons'
import { Res } from '@/utils/look/res'
import { StringTool } from '@/utils/text/string_tool'
import { averageText, countText, type SeasonProps, StatModuleCard, secondsText } from './card'
import styles from './season.module.css'

/** What two lines of a record hold. */
const RECORD_LENGTH = 48

export function CompetitionInfluence({ season }: SeasonProps) {
  // `as const` keeps the icon names as literals instead of widening them to string, so `Icon` can
  // check them. The labels double as React keys and must differ from each other. The last row
  // converts hours, so a `videoTime` of 2 is printed as "7200".
  const rows = [
    ['shield', '总参赛球队数', countText(season.teamCount)],
    ['person', '总参赛球员', countText(season.playerCount)],
    ['eye', '总浏览人数', countText(season.visitCount)],
    ['play', '视频累计播放量', countText(season.videoPlayCount)],
    ['calendar', '赛事时间跨度(天)', countText(season.timeSpan)],
    ['camera', '拍摄场次', countText(season.matchLiveCount)],
    ['clock', '视频总时长度(秒)', secondsText(season.videoTime)],
  ] as const
  return (
    <StatModuleCard title="赛事影响力">
      <div className={styles.matches}>
        <p>
          比赛场次<b>{countText(season.matchCount)}</b>
        </p>
        <i />
        <p>
          已完成场次<b>{countText(season.finishCount)}</b>
        </p>
      </div>
      <hr />
      <ul className={styles.rows}>
        {rows.map(([icon, label, value]) => (
          <li key={label}>
            <Icon name={icon} />
            {label}
            <b>{value}</b>
          </li>
        ))}
      </ul>
    </StatModuleCard>
  )
}

export function CompetitionSplendid({ season }: SeasonProps) {
  // The records are optional. The first two fall back to 0 and are drawn even then, as "0Min" and
  // "0球", while the one for yellow cards appears only when its value is above 0.
  const { fastestGoal, mostGoal, mostYellowCard } = season
  // Holds the raw counts, which become text when the list is drawn. The labels serve as React keys
  // here too.
  const boxes = [
    [Res.iconPeopleGroup, '总进球人数', season.goalPlayerCount],
    [Res.goals, '总进球数', season.goalCount],
    [Res.iconYellowCard, '黄牌总数', season.yellowCardCount],
    [Res.png('icon_red_card'), '红牌总数', season.redCardCount],
  ] as const
  // Kept apart from the counts because averages have fractions: `averageText` limits them to two
  // decimals, where `countText` would print every digit.
  const averages = [
    ['场均进球数', season.goalAvg],
    ['场均黄牌数', season.yellowCardAvg],
    ['场均红牌数', season.redCardAvg],
  ] as const
  return (
    <StatModuleCard title="赛事精彩指数">
      <ul className={styles.boxes}>
        {boxes.map(([icon, label, value]) => (
          <li key={label}>
            <span>
              <img src={icon} alt="" />
              {label}
            </span>
            <b>{countText(value)}</b>
          </li>
        ))}
      </ul>
      <hr />
      <ul className={styles.averages}>
        {averages.map(([label, value]) => (
          <li key={label}>
            <b>{averageText(value)}</b>
            {label}
          </li>
        ))}
      </ul>
      <hr />
      <ul className={styles.records}>
        <Best mark={`${fastestGoal?.value ?? 0}Min`} title="最快进球" match={fastestGoal?.title}>
          {fastestGoal?.playerName}
        </Best>
        <Best mark={`${mostGoal?.value ?? 0}球`} title="单场进球最多的比赛" match={mostGoal?.title} />
        {(mostYellowCard?.value ?? 0) > 0 && (
          <Best
            mark={`${mostYellowCard?.value}张`}
            title="单场黄牌最多的比赛"
            match={mostYellowCard?.title}
          />
        )}
        <Best
          mark={<Icon name="camera" />}
          title="观看人数最多的比赛直播"
          match={season.mostMatchLive?.title}
        />
        <Best
          mark={<Icon name="camera" />}
          title="观看人数最多的比赛回放"
          match={season.mostVideoPlay?.title}
        />
      </ul>
    </StatModuleCard>
  )
}

interface BestProps {
  /**
   * Either a text such as "3球" or an icon, for the records that come without a number.
   */
  mark: ReactNode
  title: string
  match?: string
  /**
   * Holds the player's name, which only the fastest goal passes; the other records leave it out.
   */
  children?: string
}

/**
 * The title and the player's name share one paragraph, with the match below it. The match is cut
 * by length, and the paragraph is left to its `ellipsis` class.
 */
const Best = ({ mark, title, match, children }: BestProps) => (
  <li>
    <b>{mark}</b>
    <div>
      <p className="ellipsis">
        <b>{title}</b>
        {children}
      </p>
      <small>{StringTool.shorten(match, RECORD_LENGTH)}</small>
    </div>
  </li>
)
