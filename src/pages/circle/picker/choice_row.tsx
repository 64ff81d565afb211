/*
 * Draws one row of the picker, whatever the thing it offers. A choice with match data becomes two
 * teams with the score or "VS" between them; any other becomes a picture with a name and a few
 * lines. Those lines, and the picture settings that go with them, are worked out in _facts from
 * the kind of data the choice carries. The tap goes through CardTap, labelled with the choice's
 * name.
 */
import type { ReactNode } from 'react'
import { useLiveMatch } from '@/cache/match_web_socket_cache'
import { ImgCacheType } from '@/common/img_cache_type'
import { SportType } from '@/common/sport_type'
import { CardTap } from '@/components/buttons/card_tap'
import { type CusImgCacheProps, CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { AllCircleListBeanModel } from '@/models/content/all_circle_list_bean_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './all_circle_page.module.css'

/**
 * With this status or ENDED a match shows its score; with any other it shows "VS".
 */
const PLAYING = 1
const ENDED = 2

export function ChoiceRow({ choice, onTap }: { choice: AllCircleListBeanModel; onTap: () => void }) {
  return (
    <article className={styles.row}>
      <CardTap label={choice.relatedName} onTap={onTap} />
      {choice.matchData ? <Match match={choice.matchData} /> : <Named choice={choice} />}
    </article>
  )
}

function Named({ choice }: { choice: AllCircleListBeanModel }) {
  // picture is spread after the defaults and so overrides them: a competition brings its own
  // fallback image, while a circle keeps the default avatar.
  const { picture, lines } = _facts(choice)
  return (
    <>
      <CusImgCacheView
        url={choice.relatedIcon}
        w={88}
        h={88}
        borderShape="circle"
        defImagePath={Res.defaultAvatar}
        {...picture}
      />
      <div className={styles.facts}>
        <h3 className={choice.competitionData ? 'clamp' : 'ellipsis'}>{choice.relatedName}</h3>
        {lines.map((line, at) => (
          <p key={at}>{line}</p>
        ))}
      </div>
    </>
  )
}

/**
 * The first data found decides, in the order circle, team, competition. What is left is treated as
 * an organization, even without its data, and then shows "-" in both lines.
 */
function _facts(choice: AllCircleListBeanModel): { picture?: CusImgCacheProps; lines: ReactNode[] } {
  const { circleData, teamData, competitionData, organizationData } = choice
  if (circleData) {
    const { introduction, postCount, followCount } = circleData
    // join turns undefined into nothing, so a postCount of "12" without a followCount reads "文章 :
    // 12".
    const counts = [postCount && `文章 : ${postCount}`, followCount && `      粉丝 : ${followCount}`]
    // An introduction of "0" counts as none. A space takes its place, so the counts remain the
    // second line.
    return { lines: [introduction && introduction !== '0' ? introduction : ' ', counts.join('')] }
  }
  if (teamData) {
    return {
      picture: { imageType: ImgCacheType.sportTeamCircle, sportType: teamData.sportType },
      lines: [_withIcon(Res.matchPosition, teamData.areaName)],
    }
  }
  if (competitionData) {
    const { startDate, endDate } = competitionData.season ?? {}
    // Each date is handled on its own: a season with a start but no end shows the start date, 至
    // and "-".
    const [start, end] = [startDate, endDate].map((date) => TimeTool.formatDate(date, 'yyyy-MM-dd') || '-')
    return {
      picture: { imageType: ImgCacheType.competitionLogo, defImagePath: Res.png('default_competition_logo') },
      lines: [_withIcon(Res.schedule, ` 时间 : ${start} 至 ${end}`)],
    }
  }
  const { cityName, cityID, contactNumber } = organizationData ?? {}
  // A city id of 0 without a name stands for the whole country; any other id without a name shows
  // "-".
  return {
    picture: { borderWidth: 2, borderColor: '#9b9b9b33' },
    lines: [`所在地区：${cityName || (cityID === 0 ? '全国' : '-')}`, `联系电话：${contactNumber || '-'}`],
  }
}

function _withIcon(icon: string, text: string | undefined) {
  return (
    <>
      <img src={icon} alt="" />
      {text}
    </>
  )
}

/**
 * The drawing below reads the match that useLiveMatch returns and not the one in the choice, so
 * its status and score are the ones shown.
 */
function Match(choice: { match: MatInfoDataModel }) {
  const match = useLiveMatch(choice.match)
  // Worked out on each drawing, so a row can go from "VS" to a score when the status changes.
  const hasScore = [PLAYING, ENDED].some((status) => status === match.getMatchStatus())
  // The side is part of the field names: 'home' reads homeTeamPhoto and homeTeamName.
  const team = (side: 'home' | 'away') => (
    <div className={styles.team}>
      <CusImgCacheView
        url={match[`${side}TeamPhoto`]}
        imageType={ImgCacheType.teamLogo}
        isHome={side === 'home'}
        w={68}
        h={68}
      />
      <span className="ellipsis">{match[`${side}TeamName`]}</span>
    </div>
  )
  // A missing score shows " - ", while a score of 0 is kept, since ?? replaces only null and
  // undefined.
  return (
    <>
      {team('home')}
      <div className={styles.result}>
        <b className={cx(match.sportType === SportType.basketball && styles.small)}>
          {hasScore ? (
            <>
              <span>{match.homeScoreAll ?? ' - '}</span> : <span>{match.awayScoreAll ?? ' - '}</span>
            </>
          ) : (
            'VS'
          )}
        </b>
        {TimeTool.toMdhm(match.date ?? '')}
      </div>
      {team('away')}
    </>
  )
}
