/*
 * Draws the home tab's statistics card: the competition's logo, name and dates, a list of named
 * figures, and a ring for each kind of match result. It all comes from the first entry in
 * competitionStats of the row's first item, and without that entry there is no card.
 */
import { SportType } from '@/common/sport_type'
import { CusCirclePaintView } from '@/components/containers/shapes'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './comp_data_view.module.css'
import { type CardProps, HomeCard } from './home_card'

export function CompDataView({ name, items: [item], sportType }: CardProps & { sportType?: number }) {
  // Only the statistics may be missing; the item itself must be there, so the row needs at least
  // one.
  const stats = item.competitionStats?.[0]
  if (!stats) return null
  // Missing match data, or a single missing count, is taken as 0, so the rings are still drawn.
  const { homeWin = 0, flat = 0, awayWin = 0 } = stats.matchData ?? {}
  // The order here is that of the rings, and draws get one for football only. With 5 home wins, 3
  // draws and 2 away wins the rings show 5, 3 and 2, each against a target of 10.
  const results = [
    { text: '主胜', count: homeWin, colour: '#E41B23' },
    ...(sportType === SportType.football ? [{ text: '平', count: flat, colour: '#3465FF' }] : []),
    { text: '客胜', count: awayWin, colour: '#19BB68' },
  ]
  return (
    <HomeCard title={name}>
      <div className={styles.panel}>
        <header>
          <CusImgCacheView
            url={stats.competitionLogo}
            w={80}
            h={80}
            fit="contain"
            defImagePath={Res.png('default_competition_logo')}
          />
          <div>
            <h3 className="ellipsis">{item.title}</h3>
            <p>
              {[stats.startDate, stats.endDate]
                .map((date) => TimeTool.formatDate(date, 'yyyy/MM/dd'))
                .join(' - ')}
            </p>
          </div>
        </header>
        <dl>
          {stats.statsItem?.map(({ name, value = '-' }, at) => (
            <div key={at}>
              <dt className="ellipsis">{name}</dt>
              <dd className="ellipsis">{value}</dd>
            </div>
          ))}
        </dl>
      </div>
      <ul className={styles.results}>
        {results.map(({ text, count, colour }) => (
          <li key={text}>
            <CusCirclePaintView
              text={text}
              value={count}
              target={homeWin + flat + awayWin}
              color={colour}
              lineWidth={10}
              clockwise={false}
              textColor="#16192C"
              textSize={24}
              textHeight={1.3}
            />
            <span>
              {Math.trunc(count)}
              <small>场</small>
            </span>
          </li>
        ))}
      </ul>
    </HomeCard>
  )
}
