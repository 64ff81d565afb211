/*
 * Draws the parts that posters share: the head, section titles, the publisher's line and the foot
 * with its two codes. The foot passes its ids to `AppletCode`, which loads the mini-program code
 * and shows its progress as attributes on its box. `capturePng` reads them: it waits, up to a
 * limit, while `aria-busy` is true, and asks the user if `data-missing` is still there. Section
 * titles take the theme's index from the context of `PosterPage`, and get 0 outside it.
 */
import { useState } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { cx } from '@/platform/class_names'
import { RequestConstUrl } from '@/request/request_const_url'
import { FileTool } from '@/utils/files/file_tool'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import { StringTool } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { CusBarcodeQRCode } from './cus_barcode_qr_code'
import styles from './poster.module.css'
import { usePosterData } from './poster_data'
import { usePosterTheme } from './poster_page'

/** What ten lines hold. */
const NAME_LENGTH = 130

interface TopProps {
  detailModel?: Pick<MatDetailModel, 'competitionName' | 'competitionLogo'>
  /** Below the name, in design units. */
  gap?: number
}

/** The head of a poster: the competition's logo and name. */
export function MatShareQrTopView({ detailModel, gap = 60 }: TopProps) {
  return (
    <header className={styles.top} style={{ paddingBottom: StyleUtil.css(gap) }}>
      <CusImgCacheView
        className={styles.logo}
        url={detailModel?.competitionLogo}
        fit="contain"
        defImagePath={Res.png('default_competition_logo')}
      />
      <h1 className={styles.name}>{StringTool.shorten(detailModel?.competitionName, NAME_LENGTH)}</h1>
    </header>
  )
}

interface SectionTitleProps {
  children?: string
  /** White, for the coloured background. */
  isOnBackground?: boolean
  className?: string
}

/** A heading between two ornaments. */
export function PosterSectionTitle({ children, isOnBackground, className }: SectionTitleProps) {
  const theme = usePosterTheme()
  // On the coloured background one white pair serves every theme; elsewhere the ornaments follow
  // the chosen colours.
  const [left, right] = isOnBackground
    ? ['left', 'right'].map((side) => Res.png(`competition_sched_qr_group_${side}_white`))
    : [Res.getGroupLeftsBg(theme), Res.getGroupRightsBg(theme)]
  return (
    <h2 className={cx(styles.sectionTitle, isOnBackground && styles.onBackground, className)}>
      <img src={left} alt="" />
      {children}
      <img src={right} alt="" />
    </h2>
  )
}

/**
 * An undefined role is no manager's, so the publisher's line then gives the user's name and the
 * note that the data is for reference.
 */
const _isManager = (userRole?: number) => userRole === 1 || userRole === 2

/** Says who published the poster, and when. */
export function PosterPublisherLine({ userRole }: { userRole?: number }) {
  const { user } = CacheUserTool
  // The fixed text is for having no user at all; a user without a nickname gets an empty name
  // instead.
  const name = user ? (user.nickName ?? '') : '未登录用户'
  // Read at each render, so the poster bears the time of its last drawing, not that of the
  // capture.
  const time = TimeTool.formatData(new Date(), 'yyyy-MM-dd HH:mm')
  return (
    <p className={styles.publisher}>
      {_isManager(userRole) ? `由赛事管理员于${time}发布` : `由${name}于${time}发布 以上数据仅做参考`}
    </p>
  )
}

/** What `FileTool.downloadAppletCode` calls the things that have a mini-program code. */
export const AppletCodeKind = { match: 0, competition: 1 } as const

interface BottomProps {
  /** Of the competition, or of the match. */
  id?: number
  sportType?: number
  /**
   * 0 for a match and 1 for a competition, as in `AppletCodeKind`; 1 when left out.
   */
  codeKind?: number
  /** The code's content; by default the competition's page. */
  shareUrl?: string
}

/** The foot of a poster: the mini-program code and the QR code. */
export function CompShareCommonBottomView({ id, sportType, codeKind = 1, shareUrl }: BottomProps) {
  // Without an `id` this would read `competitionid=undefined`, so it is used only after
  // `isCompetition` has checked for one.
  const page = `${RequestConstUrl.getCompetitionShareUrl()}?competitionid=${id}&sportType=${sportType}`
  // The kind is checked too, because a match's `id` would be taken for a competition's in that
  // address. The foot of a match therefore needs its own `shareUrl`.
  const isCompetition = codeKind === AppletCodeKind.competition && id !== undefined
  return (
    <footer className={styles.foot}>
      <AppletCode {...{ id, sportType, codeKind }} />
      <CusBarcodeQRCode
        className={styles.code}
        data={shareUrl || (isCompetition ? `${page}&navlocked=false&Firstlevel=1` : '')}
        padding={5}
      />
      <p className={styles.hint}>
        <img src={Res.png('long_press_fingerprint_icon')} alt="" />
        {'长按识别二维码\n观看赛事'}
      </p>
    </footer>
  )
}

/**
 * A loaded value is not enough to clear the marks: the picture itself must have loaded, or the
 * capture could come too early. The box listens in the capture phase because `load` does not
 * bubble in the DOM.
 */
export function AppletCode({ id, sportType, codeKind = 1 }: BottomProps) {
  // Turns every falsy answer into undefined, so the loader meets only one kind of missing value.
  const loader = usePosterData(
    async () => (await FileTool.downloadAppletCode({ id, sportType, type: codeKind })) || undefined,
  )
  // Set by the first `load` inside the box, and nothing here sets it back. If the request fails
  // before that, `aria-busy` is false but `data-missing` stays, so the capture stops waiting for
  // this box and the user is asked whether to go on without the code.
  const [isShown, setIsShown] = useState(false)
  // A failure leaves the box white.
  return (
    <div
      className={styles.code}
      aria-busy={!isShown && !['failed', 'offline'].includes(loader.phase)}
      data-missing={!isShown || undefined}
      onLoadCapture={() => setIsShown(true)}
    >
      {loader.value && (
        <CusImgCacheView
          url={loader.value}
          isLocalFile
          alt="小程序码"
          w={160}
          h={160}
          customPlaceholder={null}
          customErrorWidget={null}
        />
      )}
    </div>
  )
}
