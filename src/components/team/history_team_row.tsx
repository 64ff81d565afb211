import { ImgCacheType } from '@/common/img_cache_type'
import { CardTap } from '@/components/buttons/card_tap'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { HistoryTeamsModel } from '@/models/player/history_teams_model'
import { cx } from '@/platform/class_names'
import styles from './history_team_row.module.css'

interface Props {
  team: HistoryTeamsModel
  /** Decides on the default logo when the team doesn't name its own. */
  sportType?: number
  /** Before the team's name, which may then take two lines. */
  label?: string
  onTap?: () => void
}

/** A team that somebody has played for, and how often. */
export function HistoryTeamRow({ team, sportType, label, onTap }: Props) {
  const { teamName = '', matchNum = '-', startingNum = '-' } = team
  return (
    <article className={styles.row}>
      {onTap && <CardTap label={teamName} onTap={onTap} />}
      <CusImgCacheView
        url={team.teamLogo}
        w={92}
        h={92}
        borderRadius={46}
        fit="cover"
        imageType={ImgCacheType.sportTeamCircle}
        sportType={team.sportType ?? sportType}
      />
      <div className={styles.texts}>
        <h3 className={cx(label ? 'clamp' : 'ellipsis')}>
          {label}
          {teamName}
        </h3>
        <p>
          <span>出场: {matchNum}</span>
          <span>首发: {startingNum}</span>
        </p>
      </div>
    </article>
  )
}
