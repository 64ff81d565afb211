/*
 * Shows the user's latest matches from the career summary: first those with the user's own
 * figures, then a short list of plain ones. The matches of both kinds are gathered for
 * useLiveScores, and a row then reads its current state through useLiveMatch. When the summary
 * holds neither kind, a button offers to create a match. A tap on a match opens it.
 */
import { useMemo } from 'react'
import { useLiveMatch } from '@/cache/match_web_socket_cache'
import { ImgCacheType } from '@/common/img_cache_type'
import { Button } from '@/components/buttons/button'
import { CardTap } from '@/components/buttons/card_tap'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CusCareerCardView } from '@/components/cards/cus_career_card_view'
import { useLiveScores } from '@/components/match_days/use_live_scores'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { MyCareerModel } from '@/models/career/my_career_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { openMatch } from '@/pages/match/open_match'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import { CareerRecentMatchHeadView } from './career_recent_match_head_view'
import styles from './recent_matches.module.css'
import { scoreText } from './score_text'

/**
 * Limits the plain matches alone; the records with figures are shown in full. Two records and
 * eight matches make seven rows.
 */
const MOST_ROWS = 5

interface Props {
  sportType: number
  summary: MyCareerModel | undefined
  onCreate: () => void
}

export function CareerRecentMatView({ sportType, summary, onCreate }: Props) {
  // An absent summary and an absent list both end as empty arrays, so the card shows the offer to
  // create a match instead of failing.
  const { recentMatch = [], matchList = [] } = summary ?? {}
  // The memo keeps the array the same between renders until the summary changes, so the hook is
  // not handed a new list on each redraw. It works from the summary, because the defaults above
  // are new arrays every time.
  useLiveScores(
    useMemo(() => {
      // A record may lack its match; the empty array makes flatMap skip it, so no undefined gets
      // into the list.
      const played = summary?.recentMatch?.flatMap(({ match }) => match ?? []) ?? []
      return [...played, ...(summary?.matchList ?? [])]
    }, [summary]),
  )
  return (
    <CusCareerCardView
      title="最近比赛"
      suffixText="我的比赛 "
      onSuffixTap={() => G.pushNamed('/homeCareerMyMatchView', sportType)}
    >
      <div className={styles.card}>
        {recentMatch.length + matchList.length === 0 && (
          <div className={styles.none}>
            <p>你还没有新比赛</p>
            <Button onClick={onCreate}>创建比赛</Button>
          </div>
        )}
        {recentMatch.map((record, at) => (
          <CareerRecentMatchHeadView key={at} sportType={sportType} record={record} onTap={openMatch} />
        ))}
        {matchList.slice(0, MOST_ROWS).map((match, at) => (
          <Match key={at} match={match} />
        ))}
      </div>
    </CusCareerCardView>
  )
}

/**
 * A component of its own, as each row calls a hook for its match and the number of rows varies.
 * Names and pictures come from the match as loaded, the score and date from the live one.
 */
function Match({ match }: { match: MatInfoDataModel }) {
  const { homeTeamName = '', awayTeamName = '', stadiumName } = match
  const live = useLiveMatch(match)
  // Undefined while there is no score to tell, which puts "vs" both in the label and in the
  // picture's place.
  const score = scoreText(live)
  // The two sides differ in isHome, which is passed on to the picture along with its url.
  const team = (name: string, url: string | undefined, isHome: boolean) => (
    <div className={styles.team}>
      <CusImgCacheView
        url={url}
        w={96}
        h={96}
        imageType={ImgCacheType.teamLogo}
        isHome={isHome}
        fit="contain"
      />
      <b className="ellipsis">{name}</b>
    </div>
  )
  // The label reads, for example, "A 2 - 1 B", or "A vs B" without a score. The venue falls back
  // on an empty name as well as on a missing one, hence || and not ??.
  return (
    <article className={styles.match}>
      <CardTap label={`${homeTeamName} ${score ?? 'vs'} ${awayTeamName}`} onTap={() => openMatch(match)} />
      {team(homeTeamName, match.homeTeamPhoto, true)}
      <div className={styles.facts}>
        {score ? <strong>{score}</strong> : <img src={Res.vs} alt="vs" />}
        <time>{TimeTool.formatDate(live.date, 'MM-dd HH:mm')}</time>
        <CusIconBtn icon={Res.position} iconSize={24} interval={6} text={stadiumName || '无场地信息'} />
      </div>
      {team(awayTeamName, match.awayTeamPhoto, false)}
    </article>
  )
}
