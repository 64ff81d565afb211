/*
 * Draws a team with its logo, sport and area, together with what the user can do in the list it
 * stands in. A followed team gets the follow button, while joined and managed ones get a button
 * that unfolds a panel of actions. `TeamItemState` keeps whether that panel is open and carries
 * out the quitting, whereas a tap on the row goes to the caller.
 */
import { FavType } from '@/common/fav_type'
import { ImgCacheType } from '@/common/img_cache_type'
import { OrganiType } from '@/common/organization_enums'
import { CardButton, CardTap } from '@/components/buttons/card_tap'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { CooperationButton } from '@/components/organisation/cooperation_button'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import { TeamEnterForCompView } from '@/pages/team/team_enter_for_comp_view'
import { cx } from '@/platform/class_names'
import { showSheet } from '@/platform/navigator'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import styles from './cus_team_group_item.module.css'
import { CusTeamTranDialog } from './cus_team_tran_dialog'
import { type TeamItemProps, TeamItemState, TeamListType } from './team_item_state'

/** The row of the user's team lists and of the team search. */
export function CusTeamGroupItem(props: TeamItemProps) {
  // The state outlives a change of props; it closes an open panel itself when the row is given
  // another team.
  const state = useViewState(TeamItemState, props)
  const { team, type, showMoreButton = true } = props
  const { sportType } = team
  // Independent of `type`: an organisation in the router is enough to bring up the cooperation
  // button.
  const organization = props.searchRouter?.organization
  // `showMoreButton` counts for managed teams alone. A joined team keeps its actions even when it
  // is false.
  const hasActions = type === TeamListType.joined || (type === TeamListType.managed && showMoreButton)
  // The panel asks for `hasActions` as well as `isOpen`, so it goes away when the row loses its
  // actions while open.
  return (
    <article>
      <div className={cx(styles.row, props.className)}>
        <CardTap label={team.teamName} onTap={props.onTap} />
        <CusImgCacheView
          url={team.teamLogo}
          imageType={ImgCacheType.sportTeamCircle}
          sportType={sportType}
          className={styles.logo}
        />
        <div className={styles.facts}>
          <h3 className="ellipsis">{team.teamName}</h3>
          <p>
            <Fact icon={SportTool.getSportIcon(sportType)} text={SportTool.getSportName(sportType)} />
            <Fact icon={Res.position} text={team.areaName || '未设置'} />
          </p>
        </div>
        {type === TeamListType.followed && (
          <FollowBtniew
            className={styles.follow}
            text="取消关注"
            favoriteID={team.teamID?.toString()}
            favType={FavType.team}
            sportType={sportType}
          />
        )}
        {hasActions && (
          <CardButton
            className={styles.more}
            aria-label="更多操作"
            aria-expanded={state.isOpen}
            onTap={() => state.toggleActions()}
          >
            <Icon name="moreUpright" />
          </CardButton>
        )}
        {organization && (
          <CooperationButton
            organization={organization}
            kind={OrganiType.Team}
            id={team.teamID}
            sportType={sportType}
            record={team}
          />
        )}
      </div>
      {hasActions && state.isOpen && <Actions {...props} state={state} />}
    </article>
  )
}

function Fact(props: { icon: string; text: string }) {
  // Without a text there is no icon either: React draws nothing for an empty string.
  return props.text && <CusIconBtn {...props} iconSize={26} interval={8} />
}

/**
 * The row builds this for joined and managed teams alone, so whatever isn't joined is treated as
 * managed below. A further type let into `hasActions` would get the manager's actions.
 */
function Actions({ state, team, type, ...props }: TeamItemProps & { state: TeamItemState }) {
  // Called as a plain function while drawing, not used as a component, so it can't hold state of
  // its own.
  const action = (text: string, icon: string, onTap: () => void) => (
    <CusIconBtn {...{ text, icon, onTap }} arrange="vertical" iconSize={40} interval={8} tinted />
  )
  // Merely opens the sheet; the handover is started from there.
  const transfer = () => showSheet(<CusTeamTranDialog team={team} />)
  // `isShowTeamTop` decides whether the pin action shows, but `teamTopCallback` does its work, so
  // the two belong together. Leaving and giving up management first ask for confirmation in
  // `TeamItemState`.
  return (
    <div className={styles.actions}>
      {props.isShowTeamTop && action(team.isPinned ? '取消置顶' : '置顶', Res.iconTeamTop, () => state.pin())}
      {action('主页', Res.iconTeamHome, () => props.onTap?.())}
      {type === TeamListType.joined ? (
        action('退出', Res.iconTeamQuit, () => state.leave())
      ) : (
        <>
          {action('报名管理', Res.iconTeamApply, () => TeamEnterForCompView.startMyself(team))}
          {action('删除', Res.iconTeamDelete, () => state.giveUpManagement())}
          {action('移交管理', Res.png('icon_comp_people'), transfer)}
        </>
      )}
    </div>
  )
}
