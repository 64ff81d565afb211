/*
 * Loads the staff and players whom a team has entered for one competition and season, and shows
 * them in two cards with a head count above and a share button below. The loaded value feeds the
 * count, both cards and the poster. One flag held here decides the order of the players, on the
 * page as well as on the poster, while the staff stay in the order in which they arrived. Both
 * cards use the same row view and differ in what they put at its right end.
 */
import '@/title_font.css'
import { type ReactNode, useState } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CardTap } from '@/components/buttons/card_tap'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { ShareBtnView } from '@/components/competition/share_btn_view'
import { CusCardView } from '@/components/containers/containers'
import { CusNoDataView } from '@/components/lists/empty_views'
import { type Loader, useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { PlayerShirtColor } from '@/components/match_card/player_shirt_color'
import { pickOne } from '@/components/pickers/pickers'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { TeamAndPlayerParticipatModel, type TeamManager } from '@/models/match/team_and_player_model'
import { openRosterPoster, type RosterPoster } from '@/pages/competition_poster/open_poster'
import { RequestTool } from '@/request/request_tool'
import { PlayerDetailsPageRouter, type TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './contest_list.module.css'
import { formatShirtNo, sortPlayers } from './roster_order'

/**
 * The picker shows the label, and the poster value goes on to openRosterPoster.
 */
const POSTERS: { label: string; poster: RosterPoster }[] = [
  { label: '表格形式', poster: 'table' },
  { label: '图文形式', poster: 'cards' },
]
/**
 * Every player's number is drawn on this one shirt, whatever the record says.
 */
const LIGHT_SHIRT = '14'

/** The people whom a team has entered into a competition. */
export default function ContestListBody({ args }: { args: TeamDetailsPageRouter }) {
  const { sportType, teamID, competitionID, seasonID } = args
  // False puts the latest entry first, true goes by shirt number. The order is made at render
  // time, so switching sends no request.
  const [isByNumber, setByNumber] = useState(false)
  // The request reads the loader it belongs to. That works because it does so after an await, when
  // the constant has long been assigned.
  const loader: Loader<TeamAndPlayerParticipatModel> = useLoader({
    request: async () => {
      const requests = new RequestTool().team
      const reply = await requests.getCompTeamPlayerParticipating({
        competitionID,
        seasonID,
        sportType,
        teamID,
      })
      // What isn't published is an empty roster, and no reason to drop the one that is shown.
      if (!reply.ok || !reply.hasData) return loader.value ?? new TeamAndPlayerParticipatModel()
      return reply.one(TeamAndPlayerParticipatModel)
    },
    isPersonal: true,
  })
  // Undefined while nothing is loaded and 0 for an empty list both count as nobody, so the share
  // button stays away. No staff and 3 players is enough to show it.
  const hasPeople = !!(loader.value?.teamManager?.length || loader.value?.teamPlayers?.length)
  const share = async () => {
    const picked = await pickOne({ items: POSTERS, label: ({ label }) => label, confirmColor: '#3067FF' })
    // Closing the picker without a choice ends here. The second test keeps the next line from
    // taking an undefined value apart.
    if (!picked || !loader.value) return
    const { teamManager, teamPlayers } = loader.value
    // The poster gets the players in the order that the page shows at the moment.
    const roster = { teamManager, teamPlayers: sortPlayers(teamPlayers, isByNumber) }
    openRosterPoster(args, TeamAndPlayerParticipatModel.of(roster), picked.poster)
  }
  // A missing list counts as empty, so 2 staff and no player list read as 2 people. The staff card
  // is left out when it would be empty, but the players' card stays and says that there is no
  // data. For staff, shirtNo is shown as it came; for players it goes through formatShirtNo.
  return (
    <div className={styles.page}>
      <AppNavBar
        titleView={
          <h1 className={styles.title}>
            <CusImgCacheView
              url={args.teamLogo}
              w={47}
              h={47}
              imageType={ImgCacheType.sportTeamCircle}
              sportType={sportType}
            />
            <span className="ellipsis">{args.teamName}</span>
          </h1>
        }
        actions={
          <CusIconBtn
            className={styles.sort}
            icon={Res.png('ic_sort')}
            iconSize={27}
            interval={5}
            text="排序"
            onTap={() => setByNumber(!isByNumber)}
          />
        }
      />
      <LoaderView loader={loader} pullDown>
        {({ teamManager: staff = [], teamPlayers: players = [] }) => (
          <>
            <p className={styles.count}>
              共 <b>{staff.length + players.length}</b> 人
            </p>
            {staff.length > 0 && (
              <People title="球队管理人员" people={staff} args={args}>
                {({ shirtNo }) => <span className={styles.role}>{shirtNo}</span>}
              </People>
            )}
            <People title="球队球员" people={sortPlayers(players, isByNumber)} args={args} isPlayers>
              {({ shirtNo }) => (
                <span
                  className={styles.shirt}
                  style={{
                    backgroundImage: `url("${PlayerShirtColor.getShirtColorS2Img(LIGHT_SHIRT, true)}")`,
                  }}
                >
                  {formatShirtNo(shirtNo)}
                </span>
              )}
            </People>
          </>
        )}
      </LoaderView>
      {hasPeople && <ShareBtnView className={styles.share} onTap={share} />}
    </div>
  )
}

interface PeopleProps {
  title: string
  /**
   * Shown in the order given, so the caller sorts.
   */
  people: TeamManager[]
  args: TeamDetailsPageRouter
  /**
   * Adds the entry time to each row; the staff card leaves it out.
   */
  isPlayers?: boolean
  /** The right end of a row. */
  children: (person: TeamManager) => ReactNode
}

/**
 * Undefined has to be tested first: it is falsy too, and would otherwise read as a refusal instead
 * of as still waiting.
 */
function _approval({ isJoinMatch }: TeamManager): string {
  if (isJoinMatch === undefined) return '待审核'
  return isJoinMatch ? '已通过' : '未通过'
}

/**
 * The row key joins the player ID with the position, because an ID may be missing: two such rows
 * become "undefined 0" and "undefined 1". A row that changes its place therefore gets a new key
 * and is mounted again.
 */
function People({ title, people, args, isPlayers, children }: PeopleProps) {
  const { sportType, competitionID, seasonID } = args
  // Competition and season go along, so that the details page knows where the player was opened
  // from. A row without a player ID gets no handler at all.
  const open = (playerID?: number) =>
    G.pushNamed('playerDetails', PlayerDetailsPageRouter.of({ sportType, playerID, competitionID, seasonID }))
  return (
    <CusCardView title={title} titleSize={36} titleWeight={700} className={styles.card}>
      {people.length === 0 && <CusNoDataView height={364} />}
      {people.map((person, at) => (
        <ContTileView
          key={`${person.playerID} ${at}`}
          person={person}
          isPlayer={isPlayers}
          onTap={person.playerID ? () => open(person.playerID) : undefined}
        >
          {children(person)}
        </ContTileView>
      ))}
    </CusCardView>
  )
}

interface TileProps {
  person: TeamManager
  isPlayer?: boolean
  onTap?: () => void
  children: ReactNode
}

/**
 * Without onTap there is no CardTap, so the row doesn't pose as something to press. The approval
 * text stands in every row, the entry time just in players' rows.
 */
function ContTileView({ person, isPlayer, onTap, children }: TileProps) {
  return (
    <article className={styles.person}>
      {onTap && <CardTap label={person.playerName} onTap={onTap} />}
      <CusImgCacheView
        url={person.photo}
        w={102}
        h={140}
        fit="cover"
        imageType={ImgCacheType.playerLogo_300}
        defImagePath={Res.defaultBestPlayer}
        className={styles.photo}
      />
      <div className={styles.texts}>
        <h3 className="ellipsis">{person.playerName}</h3>
        {isPlayer && <time>{TimeTool.formatDate(person.participatingTime, 'yyyy-MM-dd HH:mm')}</time>}
        <p>{_approval(person)}</p>
      </div>
      {children}
    </article>
  )
}
