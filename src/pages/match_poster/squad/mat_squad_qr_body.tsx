/*
 * Draws a poster of both teams' line-ups, with codes to scan, inside a frame that also gets the
 * share event. The names, logos and date come from the route's arguments, while coaches, leaders
 * and players are requested by match ID. Poster owns that request and the fixed parts of the page;
 * Squads receives the loaded members and lays the two teams out in pairs. Missing texts come out
 * as dashes, so an incomplete line-up still gives a whole poster.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusBarcodeQRCode } from '@/components/poster/cus_barcode_qr_code'
import { CusQrCodeWidget } from '@/components/poster/cus_qr_code_widget'
import { AppletCode, AppletCodeKind } from '@/components/poster/poster_blocks'
import { PosterData, usePosterData } from '@/components/poster/poster_data'
import { downloadPageUrl } from '@/components/share/share_link'
import { UserShareEventModel } from '@/models/account/user_activity_models'
import { MatMembersModel, MatTeamMembers } from '@/models/match/mat_members_model'
import type { PlayerInfoModel } from '@/models/player/player_info_data_model'
import { RequestTool } from '@/request/request_tool'
import type { MatchSquadQrCodeRouter } from '@/routes/entity/match_routers'
import { Res } from '@/utils/look/res'
import { StringTool } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './mat_squad_qr.module.css'
import { byNumber, numberOf } from './player_order'

const SHARE_EVENT = 69
const MATCH_SHARE = 3
/** What two lines hold. */
const COMPETITION_LENGTH = 30
const TEAM_LENGTH = 18

/** The line-ups of a match as a poster. */
export default function MatSquadQr({ args }: { args: MatchSquadQrCodeRouter }) {
  return (
    <CusQrCodeWidget
      scrollable
      content={<Poster args={args} />}
      userShareEvent={new UserShareEventModel(SHARE_EVENT, MATCH_SHARE, { paramID: args.matchID })}
    />
  )
}

function Poster({ args }: { args: MatchSquadQrCodeRouter }) {
  const { matchID, sportType, competitionName, competitionLogo } = args
  // A failed request gives an empty model, which draws as dashes, unless the load is a quiet one:
  // that returns undefined, so it brings no empty line-up in place of players.
  const loader = usePosterData(async (isQuiet) => {
    const reply = await new RequestTool().matchDetails.getMatchMembers({ matchID, sportType })
    if (!reply.ok) return isQuiet ? undefined : new MatTeamMembers()
    // A successful reply that holds no members counts as an empty line-up, not as a failure.
    return reply.one(MatMembersModel)?.teamMembers ?? new MatTeamMembers()
  })
  // Only the squads wait for the loader. The heading, the download code and the match codes need
  // nothing but the arguments.
  return (
    <article className={styles.page}>
      <img className={styles.top} src={Res.matchSquadTopBg} alt="" />
      <img className={styles.bottom} src={Res.matchSquadFootBg} alt="" />
      <header className={styles.head}>
        <CusImgCacheView
          url={competitionLogo}
          w={100}
          h={100}
          borderShape="circle"
          defImagePath={Res.png('default_competition_logo')}
        />
        <h1>{StringTool.shorten(competitionName, COMPETITION_LENGTH)}</h1>
      </header>
      <h2 className={styles.title}>
        <img src={Res.matchSquadArrowsRight} alt="" />
        球员出场名单
        <img src={Res.matchSquadArrowsLeft} alt="" />
      </h2>
      <PosterData loader={loader}>{(members) => <Squads args={args} members={members} />}</PosterData>
      <div className={styles.codes}>
        <img src={Res.matchSquadAppLogo} alt="Korvel" />
        <figure>
          <CusBarcodeQRCode data={downloadPageUrl()} padding={4} className={styles.code} />
          <figcaption>扫码下载APP</figcaption>
        </figure>
        <figure>
          <CusBarcodeQRCode data={args.shareUrl} padding={4} className={styles.code} />
          <figcaption>立即扫码观看比赛</figcaption>
        </figure>
      </div>
      <footer className={styles.foot}>
        扫码或长按识别进入微信小程序
        <AppletCode id={matchID} sportType={sportType} codeKind={AppletCodeKind.match} />
      </footer>
    </article>
  )
}

function Squads({ args, members }: { args: MatchSquadQrCodeRouter; members: MatTeamMembers }) {
  const { homeTeamName, homeTeamPhoto, awayTeamName, awayTeamPhoto } = args
  // The side is passed along with the address, which may be undefined for a team without a logo.
  const logo = (isHome: boolean, url?: string) => (
    <CusImgCacheView url={url} imageType={ImgCacheType.teamLogo_120} isHome={isHome} w={167} h={167} />
  )
  const staff = (coach?: string, leader?: string) => (
    <dl>
      <Line label="主教练：" text={coach} />
      <Line label="领队：" text={leader} />
    </dl>
  )
  // Sorting makes a new array, so the loaded model keeps its order. 10, 07, 7 and a player without
  // a number come out as 7, 07, 10 and a dash. The position is the key because numbers can repeat
  // or be missing. numberOf has removed the 号 that the label adds, so it never appears twice.
  const players = (list: PlayerInfoModel[] = []) => (
    <dl data-players>
      {list.toSorted(byNumber).map((player, at) => (
        <Line key={at} label={`${numberOf(player)}号`} text={player.playerName} />
      ))}
    </dl>
  )
  // Row by row, so that the two sides stay level.
  return (
    <section className={styles.squads}>
      <time>{TimeTool.formatDate(args.date, 'MM月dd日')}</time>
      {logo(true, homeTeamPhoto)}
      {logo(false, awayTeamPhoto)}
      <h3>{StringTool.shorten(homeTeamName, TEAM_LENGTH)}</h3>
      <h3>{StringTool.shorten(awayTeamName, TEAM_LENGTH)}</h3>
      {staff(members.homeCoach, members.homeLeaderName)}
      {staff(members.awayCoach, members.awayLeaderName)}
      {players(members.homePlayers)}
      {players(members.awayPlayers)}
    </section>
  )
}

/**
 * An empty text becomes a dash just as a missing one does, which keeps the row's height and the
 * label's partner.
 */
const Line = ({ label, text }: { label: string; text?: string }) => (
  <div>
    <dt>{label}</dt>
    <dd>{text || '-'}</dd>
  </div>
)
