/*
 * Draws the card with which a team is shared: logo, name and a QR code for `shareUrl`. It only
 * displays and keeps no state.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusBarcodeQRCode } from '@/components/poster/cus_barcode_qr_code'
import { StringTool } from '@/utils/text/string_tool'
import type { TeamCard } from '../open_share_card'
import styles from './cards.module.css'

/** What two lines hold. */
const NAME_LENGTH = 26

/**
 * The caller spreads the whole card into the props, so fields that are not named here arrive too
 * and are ignored.
 */
export function TeamDetailShareQrView({
  teamLogo,
  teamName,
  sportType,
  shareUrl,
}: TeamCard & { shareUrl: string }) {
  // No picture covers this code, so it is drawn directly and without the level `Q` that the
  // covered codes ask for.
  return (
    <article className={styles.teamPage}>
      <div className={styles.team}>
        <CusImgCacheView
          url={teamLogo}
          imageType={ImgCacheType.sportTeamCircle}
          sportType={sportType}
          w={120}
          h={120}
        />
        <h1>{StringTool.shorten(teamName, NAME_LENGTH)}</h1>
        <CusBarcodeQRCode data={shareUrl} padding={20} className={styles.teamCode} />
        <p>分享自「Korvel」App</p>
      </div>
    </article>
  )
}
