/*
 * Renders the leading part of a team's row, with the logo first and then a column holding the
 * name, an optional place and whatever the caller nests. It also exports a small coloured label.
 * Both are stateless and draw only from their props.
 */
import type { ReactNode } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { TeamModel } from '@/models/team/team_model'
import { Res } from '@/utils/look/res'
import styles from './teams.module.css'

/** The logo and the texts of a team's row. */
export function TeamNaming({
  team,
  place,
  children,
}: {
  team: TeamModel
  /**
   * An empty string counts as no place, so the icon is left out with it.
   */
  place?: string
  children?: ReactNode
}) {
  // A fragment, so the logo and the texts become direct children of the caller's element, which
  // has to lay them out side by side.
  return (
    <>
      <CusImgCacheView
        className={styles.logo}
        url={team.teamLogo}
        w={96}
        h={96}
        imageType={ImgCacheType.sportTeamCircle}
        sportType={team.sportType}
      />
      <div className={styles.texts}>
        <h3 className="ellipsis">{team.teamName}</h3>
        {place && (
          <CusIconBtn icon={Res.png('match_position')} iconSize={24} interval={8} tinted text={place} />
        )}
        {children}
      </div>
    </>
  )
}

export interface StampProps {
  text: string
  tone: 'green' | 'blue' | 'orange' | 'red' | 'grey'
}

/**
 * The tone goes out as a data attribute and not as a class name, so the five tones share one
 * class.
 */
export function Stamp({ text, tone }: StampProps) {
  return (
    <span className={styles.stamp} data-tone={tone}>
      {text}
    </span>
  )
}
