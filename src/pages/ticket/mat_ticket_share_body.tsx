/*
 * Draws a poster that gives a viewing ticket away: the sharer, the match and a QR code of the
 * claim address. The address is read first and yields the match to load, the ticket's kind and the
 * link that names this user as sharer. A long press shares the poster through CusQrCodeState,
 * which holds the ref to its element.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { useLongPress } from '@/components/gestures/use_long_press'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusBarcodeQRCode } from '@/components/poster/cus_barcode_qr_code'
import { type CusQrCodeProps, CusQrCodeState } from '@/components/poster/cus_qr_code_state'
import { usePosterData } from '@/components/poster/poster_data'
import { UserShareEventModel } from '@/models/account/user_activity_models'
import { useViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { Res } from '@/utils/look/res'
import { StringTool } from '@/utils/text/string_tool'
import styles from './mat_ticket_share_body.module.css'
import { readClaim } from './ticket_claim'

const SHARE_ACTIVITY = 69
const SHARE_TYPE = 3

export default function MatTicketShareBody({ url }: { url: string }) {
  // May be missing. The poster then shows the default avatar and 你的朋友, and the claim address
  // carries no sharer.
  const { user } = CacheUserTool
  // The kind is printed right after the competition's name; an address with cptype=4 adds 私有回放观赛券,
  // one without a known type 观赛券.
  const { claimUrl, matchID, sportType, kind } = readClaim(url, user?.id)
  // Both numbers are needed to ask for a match. If either is missing or not a whole number,
  // nothing is requested and the match area stays empty, while the sharer and the code are still
  // drawn.
  const { phase, value: match } = usePosterData(async () =>
    matchID === undefined || sportType === undefined
      ? undefined
      : new RequestTool().matchDetails.matchInfo({ matchID, sportType }),
  )
  // Built again on each render, so the match's id is undefined until the match has loaded and
  // present afterwards.
  const userShareEvent = new UserShareEventModel(SHARE_ACTIVITY, SHARE_TYPE, { paramID: match?.matchID })
  const sharing = useViewState<CusQrCodeProps, CusQrCodeState>(CusQrCodeState, { userShareEvent })
  // The handlers go on the poster's outermost element, so a press anywhere on it counts.
  const press = useLongPress(() => sharing.shareQrCode())
  return (
    <div ref={sharing.poster} className={styles.poster} {...press}>
      <img className={styles.ground} src={Res.shareMatchTicket} alt="" />
      <header className={styles.sharer}>
        <CusImgCacheView
          url={user?.photo}
          defImagePath={Res.defaultLoginAvatar}
          borderShape="circle"
          fit="cover"
          w={112}
          h={112}
        />
        <div>
          <p className="ellipsis">{user?.nickName ?? '你的朋友'}</p>
          <h2>给你发了一张观赛券</h2>
        </div>
      </header>
      <div className={styles.match} aria-busy={phase === 'loading'}>
        {match && (
          <>
            <h3>
              <span>{StringTool.shorten(`${match.competitionName ?? ''}${kind}`, 68)}</span>
            </h3>
            <p className={styles.teams}>
              <b>{StringTool.shorten(match.homeTeamName, 14)}</b>
              <span>VS</span>
              <b>{StringTool.shorten(match.awayTeamName, 14)}</b>
            </p>
            <p className={styles.note}>比赛时间:{match.date}</p>
          </>
        )}
      </div>
      <footer className={styles.claim}>
        <CusBarcodeQRCode data={claimUrl} padding={0} className={styles.code} />
        <p>扫码领取</p>
        <p className={styles.note}>Korvel 提供技术支持</p>
      </footer>
    </div>
  )
}
