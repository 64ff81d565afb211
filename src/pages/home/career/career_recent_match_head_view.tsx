/*
 * Draws one match with the user's own figures: a cover, a headline figure, a row of smaller ones
 * and the teams with their score. The outer component drops records without a match, and Head does
 * the rest with a match it can count on. The sport picks the list of figures, to which one more
 * may be added, and the score follows the live match.
 */
import { useLiveMatch } from '@/cache/match_web_socket_cache'
import { SportType } from '@/common/sport_type'
import { CardTap } from '@/components/buttons/card_tap'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { MyCareerDataRecentMatchModel } from '@/models/career/my_career_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { Res } from '@/utils/look/res'
import { StringTool } from '@/utils/text/string_tool'
import styles from './recent_matches.module.css'
import { scoreText } from './score_text'

interface Props {
  sportType: number
  record: MyCareerDataRecentMatchModel
  onTap: (match: MatInfoDataModel) => void
}

/** What the user did in one match. */
export function CareerRecentMatchHeadView(props: Props) {
  // Head calls useLiveMatch, which needs a match, and a hook may not be called conditionally. The
  // check therefore sits in a component above it.
  const { match } = props.record
  return match && <Head {...props} match={match} />
}

function Head({ sportType, record, match, onTap }: Props & { match: MatInfoDataModel }) {
  const { cover, scoreStatistics: headline, slineStatistics: answer } = record
  // Mapping makes a new array, so the push below does not add to the record's own list, which
  // would grow with every render.
  const figures = (sportType === SportType.football ? record.fbbStatistics : record.btbStatisticsc).map(
    ({ name, valueText }) => ({ name, valueText }),
  )
  // The extra figure is worded from its value: 1 gives "√ / X", and anything else "X / √".
  if (answer) figures.push({ name: answer.name, valueText: answer.value === 1 ? '√ / X' : 'X / √' })
  // isolate is handed over as a bare function and so must work without its this. Both names pass
  // through it before they are joined with the score.
  const [home, away] = [match.homeTeamName, match.awayTeamName].map(StringTool.isolate)
  // The hook runs on each render, so a new live score changes the title below.
  const score = scoreText(useLiveMatch(match))
  // One text serves as the heading and as the label of the tap area, so the two cannot drift
  // apart.
  const title = `${home} ${score ?? 'vs'} ${away}`
  return (
    <article className={styles.head}>
      <CardTap label={title} onTap={() => onTap(match)} />
      <CusImgCacheView
        url={cover}
        w={336}
        h={202}
        borderRadius={16}
        defImagePath={Res.png('match_detail_switch_anchor')}
      />
      <div className={styles.person}>
        <p className={styles.headline}>
          <span className="ellipsis">{headline?.name ?? '-'}</span>
          <b className="ellipsis">{headline?.valueText ?? '-'}</b>
        </p>
        <ul>
          {figures.map(({ name, valueText }, at) => (
            <li key={at}>
              <b className="ellipsis">{valueText}</b>
              <span className="ellipsis">{name}</span>
            </li>
          ))}
        </ul>
      </div>
      <h3 className="ellipsis">{title}</h3>
    </article>
  )
}
