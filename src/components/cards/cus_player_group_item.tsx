/*
 * Draws one player's row for search results. The caller's props decide what can be done with it:
 * `onTap` adds a tap area over the row, and a search that carries an organisation adds the
 * certification button. Both are independent, so a row may have either, both or neither.
 */
import { OrganiType } from '@/common/organization_enums'
import { CardTap } from '@/components/buttons/card_tap'
import { CooperationButton } from '@/components/organisation/cooperation_button'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { PlayerInfoDataModel } from '@/models/player/player_info_data_model'
import { cx } from '@/platform/class_names'
import type { SearchPageRouter } from '@/routes/entity/page_routers'
import { Res } from '@/utils/look/res'
import styles from './cus_player_group_item.module.css'

interface Props {
  /**
   * Gaps are filled unevenly: an empty area reads "无" and a missing worth reads 0, but a missing
   * team name stays blank. The whole record also goes to the certification button.
   */
  player: PlayerInfoDataModel
  /** An organisation's search gives the row its certification button. */
  search?: SearchPageRouter
  /**
   * Without it no tap area is drawn, so the row offers no button that does nothing.
   */
  onTap?: () => void
  className?: string
}

/** A player among search results. */
export function CusPlayerGroupItem({ player, search, onTap, className }: Props) {
  return (
    <article className={cx(styles.row, className)}>
      {onTap && <CardTap label={player.playerName} onTap={onTap} />}
      <CusImgCacheView
        url={player.photo}
        w={100}
        h={100}
        fit="cover"
        defFit="cover"
        className={styles.photo}
        defImagePath={Res.png('home_default_img')}
      />
      <div className={styles.texts}>
        <h3 className="ellipsis">{player.playerName}</h3>
        <p>
          <img src={Res.position} alt="" />
          <span className="ellipsis">{player.areaName || '无'}</span>
          <span className="ellipsis">{player.teamName}</span>
          <span>{player.worth ?? 0}</span>
        </p>
      </div>
      {search?.organization && (
        <CooperationButton
          organization={search.organization}
          kind={OrganiType.Player}
          id={player.playerID}
          sportType={player.sportType}
          record={player}
        />
      )}
    </article>
  )
}
