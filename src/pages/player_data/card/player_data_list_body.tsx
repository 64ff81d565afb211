/*
 * Draws a player's statistics for one match as a card that can be shared as a picture, under a bar
 * that fades in on scrolling. The player and the match come from state.shown, and the parts below
 * merely lay them out, with the shooting figures worked out in the shooting module. Scrolling goes
 * to the state, which sets the bar's opacity, and the bar's button has the state capture the card.
 */
import type { CSSProperties } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { AppNavBar, NavMoreButton } from '@/components/bars/app_nav_bar'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusBarcodeQRCode } from '@/components/poster/cus_barcode_qr_code'
import type { BkbPlayerModel } from '@/models/match/bkb_player_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { useListen } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import { matchPageUrl, type PlayerDataProps, teamNameOf } from '../player_data'
import styles from './player_data_list.module.css'
import { PlayerDataListViewState } from './player_data_list_state'
import { ringSections, shootingRows } from './shooting'

/** Up to this opacity of the bar its icons are white. */
const STILL_DARK = 0.2

/**
 * The ref on the card marks what sharing captures. The bar lies outside it and so isn't in the
 * picture, while the footer with the QR code is.
 */
export default function PlayerDataListBody(props: PlayerDataProps) {
  const state = useViewState(PlayerDataListViewState, props)
  const { player, match } = state.shown
  return (
    <div className={styles.page}>
      <Bar state={state} />
      <div className={styles.scroller} onScroll={(event) => state.onScroll(event.currentTarget.scrollTop)}>
        <div ref={state.card} className={styles.card}>
          <img className={styles.backdrop} src={Res.playerDataBG} alt="" />
          <div className={styles.player}>
            <CusImgCacheView
              className={styles.photo}
              url={player?.photo}
              imageType={ImgCacheType.playerLogo_120}
              defImagePath={Res.defaultAvatar}
              borderShape="circle"
            />
            <h2 className="ellipsis">{player?.playerName}</h2>
            <p className="clamp">{teamNameOf(match, props.args.isHomeTeam)}</p>
          </div>
          <Numbers player={player} />
          <Shooting player={player} />
          <Footer match={match} />
        </div>
      </div>
    </div>
  )
}

function Bar({ state }: { state: PlayerDataListViewState }) {
  // Listening here and not in the page confines the redraws during scrolling to the bar.
  const opacity = useListen(state.bar).operator
  // The value can exceed 1 far down the page; CSS treats a larger alpha as 1.
  const ink = `rgb(0 0 0 / ${opacity})`
  // At exactly 0.2 the title and icons are still white. Beyond that they turn dark, and the title
  // takes the opacity of the bar.
  const isDark = opacity <= STILL_DARK
  return (
    <div className={styles.bar} style={{ '--title': ink } as CSSProperties}>
      <AppNavBar
        title={state.shown.player?.playerName}
        titleWeight={700}
        titleColor={isDark ? '#fff' : ink}
        bgColor={`rgb(255 255 255 / ${opacity})`}
        brightness={isDark ? 'dark' : 'light'}
        actions={<NavMoreButton onTap={() => state.shareQrCode()} />}
      />
    </div>
  )
}

function Numbers({ player }: { player?: BkbPlayerModel }) {
  // The default replaces only an undefined value, so without a player the figures read 0.
  const figure = (label: string, value = 0) => (
    <p key={label} className={styles.figure}>
      <b>{value}</b>
      {label}
    </p>
  )
  // With pathLength 1 the circle's whole length counts as 1, and shares serve as dash lengths
  // directly. A section that starts at 0.2 with share 0.5 gets the dashes 0.5 and 2 and the offset
  // -0.2, so it covers 0.2 to 0.7. The gap of 2 is longer than the circle, which keeps the dash
  // from repeating. Radius 135 plus half the stroke, 15, just reaches the edge of the 300 wide
  // box.
  return (
    <div className={styles.numbers}>
      <div className={styles.ring}>
        <svg viewBox="0 0 300 300" aria-hidden>
          {ringSections(player).map(({ color, start, share }) => (
            <circle
              key={color}
              {...{ cx: 150, cy: 150, r: 135, fill: 'none', strokeWidth: 30, pathLength: 1 }}
              stroke={color}
              strokeDasharray={`${share} 2`}
              strokeDashoffset={-start}
            />
          ))}
        </svg>
        {figure('得分', player?.score)}
      </div>
      {figure('篮板', player?.totalBoards)}
      {figure('助攻', player?.assists)}
      {figure('抢断', player?.steals)}
      {figure('盖帽', player?.blocks)}
    </div>
  )
}

function Shooting({ player }: { player?: BkbPlayerModel }) {
  // The bar keeps the fraction while the text cuts it off: 5 of 6 fills 83.33 percent of the track
  // and reads 83 %.
  return (
    <ul className={styles.shooting}>
      {shootingRows(player).map(({ label, color, count, percent }) => (
        <li key={label}>
          <h3>{label}</h3>
          <span>{count}</span>
          <span className={styles.track}>
            <i style={{ width: `${percent}%`, background: color }} />
          </span>
          <span>{`${Math.trunc(percent)} %`}</span>
        </li>
      ))}
    </ul>
  )
}

function Footer({ match }: { match?: MatDetailModel }) {
  // A score of 0 is shown as 0, and only a missing one as a dash. For the comparison a missing
  // score counts as 0. At 58 to 61 the 61 is highlighted; a tie highlights neither side.
  const side = (name: string | undefined, score: number | undefined, against = 0) => (
    <>
      <b className={(score ?? 0) > against ? styles.higher : undefined}>{score ?? '-'}</b>
      <span className="ellipsis">{name || '-'}</span>
    </>
  )
  // Both sides use the same helper with the scores swapped, home first, so that the higher one is
  // found from either view.
  return (
    <footer className={styles.footer}>
      <div className={styles.result}>
        <time>{TimeTool.formatDate(match?.date, 'yyyy-MM-dd HH:mm')}</time>
        {side(match?.homeTeamName, match?.homeScoreAll, match?.awayScoreAll)}
        {side(match?.awayTeamName, match?.awayScoreAll, match?.homeScoreAll)}
      </div>
      <figure className={styles.code}>
        <img src={Res.qrCodeBorder} alt="" />
        <CusBarcodeQRCode data={matchPageUrl(match)} padding={8} />
        <figcaption>扫码查看完整数据</figcaption>
      </figure>
    </footer>
  )
}
