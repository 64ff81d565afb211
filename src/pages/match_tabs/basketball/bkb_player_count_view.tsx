/*
 * Draws the box score as a table of starters, bench and totals for the side chosen by two buttons.
 * The chosen side is the only state; boxScoreSide works out the lines again at each drawing, and
 * boxScoreColumns decides which figures the match's scoring mode has. Playing times stay out of
 * that path: their cells read the cache themselves. If players or totals are missing, an error
 * view takes the table's place while the buttons remain.
 */
import { useState } from 'react'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { ImgCacheType } from '@/common/img_cache_type'
import { SportType } from '@/common/sport_type'
import { CusLoadErrorView } from '@/components/lists/empty_views'
import { markHiddenEnd } from '@/components/lists/mark_hidden_end'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { BkbPlayerCountModel, BkbTeamCountModel } from '@/models/match/bkb_details_dynamic_model'
import { type BkbPlayerModel, TOTAL } from '@/models/match/bkb_player_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { openPlayerData } from '@/pages/player_data/open_player_data'
import { useProvider } from '@/platform/notifier'
import { BkbPlayingTimeModelNoti } from '@/provider/match_stat_notis'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import { boxScoreColumns, boxScoreSide, minutesOf } from './box_score'
import styles from './box_score.module.css'

const NAME_WIDTH = 180
const TIME_WIDTH = 70
const COLUMN_GAP = 5

interface Props {
  /** Either is missing when it could not be read. */
  players: BkbPlayerCountModel | undefined
  totals: BkbTeamCountModel | undefined
  match: MatDetailModel
}

/**
 * Takes the picture's name without an ending, as Res.png makes the address from it.
 */
const _picture = (name: string) => ({ backgroundImage: `url(${Res.png(name)})` })

/** The box score, one side at a time. */
export function BkbPlayerCountView({ players, totals, match }: Props) {
  const [isHome, setIsHome] = useState(true)
  // One button for a side. Only the selected one has a background and a logo; the other shows just
  // its name.
  const half = (home: boolean, name: string, logo?: string) => {
    const isSelected = home === isHome
    // The home side gives match_details_home_team_title, to which _bg and _icon are added for the
    // two pictures.
    const pictures = `match_details_${home ? 'home' : 'away'}_team_title`
    return (
      <button
        type="button"
        aria-pressed={isSelected}
        style={isSelected ? _picture(`${pictures}_bg`) : undefined}
        onClick={() => setIsHome(home)}
      >
        {isSelected && (
          <i style={_picture(`${pictures}_icon`)}>
            <CusImgCacheView url={logo} imageType={ImgCacheType.teamLogo_64} isHome={home} w={40} h={40} />
          </i>
        )}
        <span className="ellipsis">{name}</span>
      </button>
    )
  }
  return (
    <section className={styles.card} aria-label="球员统计">
      <header className={styles.sides}>
        {half(true, match.homeTeamName || '主队', match.homeTeamPhoto)}
        {half(false, match.awayTeamName || '客队', match.awayTeamPhoto)}
      </header>
      {players && totals ? <Table {...{ players, totals, match, isHome }} /> : <CusLoadErrorView />}
    </section>
  )
}

/**
 * The caller has checked that players and totals are there; one side's list or totals can still be
 * missing, and boxScoreSide copes with that.
 */
function Table({ players, totals, match, isHome }: Props & { isHome: boolean }) {
  const { starters, bench, total } = isHome
    ? boxScoreSide(players?.homePlayers, totals?.homeTeamStat)
    : boxScoreSide(players?.awayPlayers, totals?.awayTeamStat)
  const columns = boxScoreColumns(match.scoringCommandMode)
  // The comparison with true hides the column when the match has no display settings.
  const hasTime = match.displayConfig?.playingTimeEnabled === true
  // The headings and widths need the time column here, but the cells draw it apart from the
  // others, as its value has another source. Both must use hasTime, or headings and cells would
  // shift against each other.
  const figures = [...(hasTime ? [{ heading: '时间', width: TIME_WIDTH }] : []), ...columns]
  // One width for each column, the name included: with times, the first two are 180 and 70 + 5 =
  // 75. The col elements, the table's full width and the dashes of an empty group are all made
  // from this list.
  const widths = [NAME_WIDTH, ...figures.map(({ width }) => width + COLUMN_GAP)]

  // Headings serve as keys, so no two columns may share one. Lines use their position, since a
  // line for the team's remainder has no player behind it.
  const group = (title: string, lines: BkbPlayerModel[]) => (
    <tbody>
      <tr>
        <th scope="col">{title}</th>
        {figures.map(({ heading }) => (
          <th key={heading} scope="col">
            {heading}
          </th>
        ))}
      </tr>
      {lines.map((line, at) => (
        <tr key={at}>
          <th scope="row">
            <button type="button" onClick={() => openPlayerData(line, match, isHome)}>
              {line.playerNo && <i style={_picture('player_shirt_bg')}>{line.playerNo}</i>}
              <span className="ellipsis">{line.playerName}</span>
            </button>
          </th>
          {hasTime && <Minutes line={line} matchID={match.matchID} />}
          {columns.map(({ heading, cell }) => (
            <td key={heading}>{cell(line)}</td>
          ))}
        </tr>
      ))}
      {lines.length === 0 && (
        <tr>
          {widths.map((_, at) => (
            <td key={at}>-</td>
          ))}
        </tr>
      )}
    </tbody>
  )

  // The table gets the exact sum of its columns and scrolls inside this box. In the footer an
  // empty cell stands under the times, to keep the totals below their own columns.
  return (
    <div ref={markHiddenEnd} className={styles.scroller}>
      <table style={{ width: StyleUtil.css(widths.reduce((all, width) => all + width)) }}>
        <colgroup>
          {widths.map((width, at) => (
            <col key={at} style={{ width: StyleUtil.css(width) }} />
          ))}
        </colgroup>
        {group('号码/首发', starters)}
        {group('号码/替补', bench)}
        <tfoot>
          <tr>
            <th scope="row">{TOTAL}</th>
            {hasTime && <td />}
            {columns.map(({ heading, cell }) => (
              <td key={heading}>{cell(total)}</td>
            ))}
          </tr>
        </tfoot>
      </table>
    </div>
  )
}

/** Playing times have pushes of their own, which redraw only these cells. */
function Minutes({ line, matchID }: { line: BkbPlayerModel; matchID?: number }) {
  // The notice only causes the redraw; the times come from the cache. With nothing pushed,
  // minutesOf falls back on the line's loaded time, so 130 seconds show as 2'.
  useProvider(BkbPlayingTimeModelNoti)
  const pushed = MatchWebSocketCache.find({ matchID, sportType: SportType.basketball })?.bkbPlayingTimes
  return <td>{`${minutesOf(line, pushed)}'`}</td>
}
