/*
 * Lists the user's teams of one kind, and for managed teams lets the user pin some to the top. The
 * teams come from the server but the pins from the device, so the rows are shown first and
 * `readPins` sorts them again once the pins are read. `togglePin` writes to the device and then
 * goes through `readPins` too, which keeps storage the one source of the order.
 */
import { useRef } from 'react'
import { FavType } from '@/common/fav_type'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { useNewFavorites } from '@/components/lists/use_favorites'
import { CusTeamGroupItem } from '@/components/team/cus_team_group_item'
import { TeamListType } from '@/components/team/team_item_state'
import type { TeamModel } from '@/models/team/team_model'
import type { TeamTopModel } from '@/models/team/team_top_model'
import { useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { TeamTopReqService } from '@/service/team_top_req_service'
import { G } from '@/utils/g'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './my_team_sub_body.module.css'
import { withPins } from './pins'

export interface MyTeamSubProps {
  /** Search is no list of the user's. */
  type: Exclude<TeamListType, TeamListType.search>
  /** All sports by default. */
  sportType?: number
  /** False hides the actions of the rows. */
  showMoreButton?: boolean
  /** Chooses a team in place of opening its page. */
  onTap?: (team: TeamModel) => void
  /** Above the first row, in design units. */
  topInset?: number
}

export default function MyTeamSubView({ type, sportType, onTap, topInset = 20, ...props }: MyTeamSubProps) {
  const { user } = useProvider(UserModelNoti)
  const isManaged = type === TeamListType.managed
  const pins = new TeamTopReqService()
  // The pins as last read. They are kept in a ref because `request` needs them at once when the
  // list is loaded again; without them pinned teams would drop from the top until storage had
  // answered.
  const known = useRef<TeamTopModel[]>([])
  const teams = usePagedList<TeamModel>({
    async request({ page }) {
      const rows = await new RequestTool().team.getMineTeam({ page, sportType, teamType: type })
      return isManaged ? withPins(rows, known.current) : rows
    },
    onLoaded: () => void readPins().catch(console.warn),
    // The sport is part of the key, so team 7 in sports 1 and 2 gives the separate keys `7 1` and
    // `7 2`.
    keyOf: (team) => `${team.teamID} ${team.sportType}`,
    isWhole: isManaged,
    isOwn: true,
    shows: 'team',
    query: [sportType],
  })
  useNewFavorites(teams, FavType.team, type === TeamListType.followed)

  /** The teams don't wait for the device's storage, which is slow to open. */
  async function readPins() {
    if (!isManaged || !user?.id) return
    known.current = await pins.list(type, user.id)
    teams.setItems(withPins(teams.items, known.current))
  }

  async function togglePin(team: TeamModel) {
    if (team.teamID === undefined || !user?.id) return
    const pin = { userID: user.id, topType: type, teamID: team.teamID }
    // `isPinned` was set by `withPins`, so it tells which way to switch. If the write fails, the
    // pins are not read again and the rows stay as they were.
    await (team.isPinned ? pins.deleteBy(pin) : pins.save(pin))
    await readPins()
  }

  function open(team: TeamModel) {
    const { sportType, teamID, teamName, teamLogo } = team
    G.pushNamed(
      '/teamDetailsV2',
      TeamDetailsPageRouter.of({ sportType, teamID, teamName, teamLogo, isManager: isManaged }),
    )
  }

  // `|| undefined` makes React leave `data-last` out of the other rows; a plain false would be
  // written as text, and a selector for the attribute would match every row.
  return (
    <PagedListView
      list={teams}
      head={<div style={{ height: StyleUtil.css(topInset) }} />}
      renderItem={(team, at) => (
        <div className={styles.row} data-last={at === teams.items.length - 1 || undefined}>
          <CusTeamGroupItem
            team={team}
            type={type}
            showMoreButton={props.showMoreButton}
            isShowTeamTop={isManaged}
            teamTopCallback={() => void togglePin(team).catch(console.warn)}
            onTap={() => (onTap ?? open)(team)}
          />
        </div>
      )}
    />
  )
}
