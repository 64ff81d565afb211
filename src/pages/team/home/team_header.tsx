/*
 * Draws the card at the top of a team's page, with the facts, counts, menu and buttons that suit
 * the person looking. Until the team has loaded, logo and name fall back on the route's `args` and
 * the rest is left out. Sub-pages are opened with that same `args` object, which the state updates
 * after a load, so they start from what this page has learnt.
 */
import '@/title_font.css'
import { FavType } from '@/common/fav_type'
import { ImgCacheType } from '@/common/img_cache_type'
import { SportType } from '@/common/sport_type'
import { Button } from '@/components/buttons/button'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { TeamModel } from '@/models/team/team_model'
import { useRelation } from '@/service/use_relation'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import { showAddPlayerMenu } from '../join/open_join'
import type { TeamDetailsState } from './team_details_state'
import styles from './team_header.module.css'

type Props = { state: TeamDetailsState }

/**
 * `route` serves as the React key and is what TeamHeader filters by. Routes must therefore stay
 * distinct, and renaming the squad's one means changing the filter as well.
 */
const MENU = [
  { title: '相册', icon: Res.teamMenuAlbum, route: '/teamAlbum' },
  { title: '视频', icon: Res.teamMenuVideo, route: '/teamVideo' },
  { title: '阵容', icon: Res.teamMenuPlayer, route: '/teamSquadSetting' },
  { title: '简介', icon: Res.png('my_intro'), route: '/teamIntro' },
] as const

/**
 * An undefined count is taken as 0, so a football team with 3 wins and 1 loss reads 3胜0平1负.
 * Basketball leaves out the draws, and other sports give an empty string.
 */
function _record({ win = 0, flat = 0, lose = 0 }: TeamModel, sportType?: number): string {
  if (sportType === SportType.football) return `${win}胜${flat}平${lose}负`
  return sportType === SportType.basketball ? `${win}胜${lose}负` : ''
}

export function TeamHeader({ state }: Props) {
  const { args } = state.props
  const { sportType } = args
  const { team } = state
  // The count of fans comes from this relation and not from the loaded TeamModel. Its id is taken
  // from `args`, so the hook can run before there is a team.
  const { count: fans = 0 } = useRelation({ type: FavType.team, id: args.teamID, sportType })
  // Sports without members here have nobody to line up, so three of the four entries remain.
  const menu = state.isTMatch ? MENU.filter(({ route }) => route !== '/teamSquadSetting') : MENU
  return (
    <div className={styles.header}>
      <img className={styles.ground} src={SportTool.getTeamDetailBg(sportType)} alt="" />
      <section className={styles.card}>
        <CusImgCacheView
          className={styles.logo}
          url={team?.teamLogo ?? args.teamLogo}
          sportType={sportType}
          imageType={ImgCacheType.sportTeamCircle}
          w={140}
          h={140}
        />
        <div className={styles.actions}>{team && <Actions state={state} team={team} />}</div>
        <h2 className="ellipsis">{state.name}</h2>
        {team && (
          <>
            <p className={styles.facts}>
              {team.establishDate && <span>{team.establishDate}成立</span>}
              <CusIconBtn
                className={styles.area}
                icon={Res.matchPosition}
                iconSize={24}
                interval={6}
                text={team.areaName || '无'}
              />
              <b>{_record(team, sportType)}</b>
            </p>
            {!state.isTMatch && (
              <div className={styles.counts}>
                <button type="button" onClick={() => G.pushNamed('/teamFans', args)}>
                  <b>{fans}</b>粉丝
                </button>
                <button type="button" onClick={() => void state.openMembers()}>
                  <b>
                    {team.playerCount ?? 0}
                    {(team.unTeamAcceptCount ?? 0) > 0 && <i>{team.unTeamAcceptCount}</i>}
                  </b>
                  成员
                </button>
              </div>
            )}
            <nav className={styles.menu}>
              {menu.map(({ title, icon, route }) => (
                <CusIconBtn
                  key={route}
                  icon={icon}
                  iconSize={72}
                  interval={12}
                  arrange="vertical"
                  text={title}
                  onTap={() => G.pushNamed(route, args)}
                />
              ))}
            </nav>
          </>
        )}
      </section>
    </div>
  )
}

/**
 * Mounted only with a loaded team, since until then `isPlayer` is false and a member would be
 * invited to apply. With `isTMatch` false, a manager gets add and edit, a player only follow, and
 * others apply and follow. With it true, just edit or follow is left. `isManager` is tested first,
 * so a manager who also plays still gets the manager's buttons.
 */
function Actions({ state, team }: Props & { team: TeamModel }) {
  const { isManager, isPlayer, isTMatch } = state
  const { args } = state.props
  const { teamID, sportType } = args
  return (
    <>
      {!isTMatch && isManager && (
        <Button size="small" className={styles.join} onClick={() => void showAddPlayerMenu(args, team)}>
          添加球员
        </Button>
      )}
      {!isTMatch && !isManager && !isPlayer && (
        <Button size="small" className={styles.join} onClick={() => void state.applyToJoin()}>
          申请入队
        </Button>
      )}
      {isManager ? (
        <Button
          size="small"
          look="outlined"
          className={styles.modify}
          onClick={() => G.pushNamed('/modifyTeamInfo', args)}
        >
          修改资料
        </Button>
      ) : (
        <FollowBtniew
          className={styles.follow}
          favoriteID={teamID?.toString()}
          favType={FavType.team}
          sportType={sportType}
        />
      )}
    </>
  )
}
