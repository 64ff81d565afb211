/*
 * Draws the home tab's cards for the best players and teams, each inside a HomeCard. The
 * single-player and team cards get the items of a row, while the basketball card gets a whole
 * group, as it has several categories. A tap opens the details page of the player or team, with
 * the route built from the same item that is drawn. The numbers next to the players come from the
 * item's hotCount.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { GroupDataModel } from '@/models/content/feed_models'
import { tryParseInteger } from '@/platform/loose'
import { PlayerDetailsPageRouter, TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './best_cards.module.css'
import { type CardProps, HomeCard } from './home_card'

/**
 * Cuts off decimals without rounding, so 12.7 becomes 12; a missing count gives 0.
 */
const _figure = ({ hotCount = 0 }: DisDataModel) => Math.trunc(hotCount)

function _toPlayerDetail({ contentID, sportType }: DisDataModel): void {
  const playerID = tryParseInteger(contentID)
  // Without a whole number as id there is no player to open, and the tap does nothing.
  if (playerID !== undefined)
    G.pushNamed('playerDetails', PlayerDetailsPageRouter.of({ sportType, playerID }))
}

/**
 * The item's title and picture go along as the team's name and logo, next to the id parsed from
 * its text.
 */
function _toTeamDetail({ contentID, sportType, title: teamName, iconUrl: teamLogo }: DisDataModel): void {
  const teamID = tryParseInteger(contentID)
  G.pushNamed('/teamDetailsV2', TeamDetailsPageRouter.of({ sportType, teamID, teamName, teamLogo }))
}

/**
 * Draws the first item and ignores the others. There must be one: with an empty list player is
 * undefined and reading its picture throws while rendering. The icon is optional, and the number
 * stands without it.
 */
export function CompBestPlayerView({ name, items: [player], icon }: CardProps & { icon?: string }) {
  return (
    <HomeCard title={name}>
      <button type="button" className={styles.best} onClick={() => _toPlayerDetail(player)}>
        <CusImgCacheView
          className={styles.photo}
          url={player.iconUrl}
          w={164}
          h={220}
          fit="cover"
          defImagePath={Res.defaultBestPlayer}
        />
        <span className={styles.names}>
          <b className="ellipsis">{player.title}</b>
          <span className="ellipsis">{player.contentTxt}</span>
        </span>
        <span className={styles.figure}>
          {icon && <img src={icon} alt="" />}
          <i>X</i>
          {_figure(player)}
        </span>
      </button>
    </HomeCard>
  )
}

/**
 * Each entry of the group's list is a category with its own heading and players. A missing list
 * leaves the card with its title alone, and a category without players keeps its heading. The
 * places serve as keys, which is enough as the buttons hold no state.
 */
export function BasketballBestPlayerWidget({ group }: { group: GroupDataModel }) {
  return (
    <HomeCard title={group.groupName}>
      {group.list?.map(({ displayTypeDes, displayDatas = [] }, at) => (
        <section key={at} className={styles.category}>
          <h3>{displayTypeDes}</h3>
          <div>
            {displayDatas.map((player, place) => (
              <button key={place} type="button" onClick={() => _toPlayerDetail(player)}>
                <CusImgCacheView
                  url={player.iconUrl}
                  w={150}
                  h={150}
                  borderShape="circle"
                  defImagePath={Res.defaultAvatar}
                />
                <span className="ellipsis">{player.title}</span>
                <small className="ellipsis">{player.contentTxt}</small>
                <b>{_figure(player)}</b>
              </button>
            ))}
          </div>
        </section>
      ))}
    </HomeCard>
  )
}

export function CompBestTeamView({ name, items }: CardProps) {
  // React would write false into a data attribute as the text "false", and a selector for the bare
  // attribute would still match. Undefined leaves it out: two teams set it, three don't.
  return (
    <HomeCard title={name}>
      <div className={styles.teams} data-few={items.length <= 2 || undefined}>
        {items.map((team, at) => (
          <button key={at} type="button" onClick={() => _toTeamDetail(team)}>
            <span className={styles.logo}>
              <CusImgCacheView
                url={team.iconUrl}
                w={88}
                h={88}
                imageType={ImgCacheType.sportTeamCircle}
                sportType={team.sportType}
              />
            </span>
            <b className="ellipsis">{team.title}</b>
            <small className="ellipsis">{team.contentTxt}</small>
          </button>
        ))}
      </div>
    </HomeCard>
  )
}
