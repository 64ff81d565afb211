import { type CSSProperties, createContext, type ReactNode, useContext, useState } from 'react'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { UserShareEventModel } from '@/models/account/user_activity_models'
import { Res } from '@/utils/look/res'
import { CusQrCodeWidget } from './cus_qr_code_widget'
import styles from './poster.module.css'

/** The chosen colours as variables, for the posters' style sheets. */
const PALETTES = {
  '--poster': Res.colors,
  '--poster-text': Res.qrTextColor,
  '--poster-label': Res.qrTextColor2,
  '--poster-pin': Res.qrLocationColor,
  '--poster-arrows': Res.qrThreeArrowColor,
  '--poster-strip': Res.colorTextBg1,
  '--poster-light': Res.colorTextBg2,
  '--poster-strong': Res.colorTextBg3,
  '--poster-line': Res.borderLineColrs,
  '--poster-deep': Res.statPlayertBg,
  '--poster-foot': Res.getShareMatchFootBgColor,
  '--poster-home': Res.getShareMatchFootBgHomeColor,
  '--poster-away': Res.getShareMatchFootBgAwayColor,
}

const Theme = createContext(0)

/** The index of the chosen colours, for themed pictures. */
export const usePosterTheme = () => useContext(Theme)

interface Props {
  /** What has to lie on the coloured background, which grows with it. */
  head: ReactNode
  children?: ReactNode
  /** Goes to the lower edge of the screen when the poster is short. */
  foot?: ReactNode
  /** A strip under the poster. */
  sponsors?: ReactNode
  /** The user's own background: the path of a file. */
  photo?: string
  /** The button that chooses a photo. */
  title?: ReactNode
  userShareEvent?: UserShareEventModel
}

/** The page of every long poster. The picture holds all but the title bar, which has the colours. */
export function PosterPage({ title, userShareEvent, sponsors, ...container }: Props) {
  const [theme, setTheme] = useState(0)
  const colors = Object.entries(PALETTES).map(([name, palette]) => [name, palette[theme]])
  const poster = (
    <Theme value={theme}>
      <article className={styles.page} style={Object.fromEntries(colors) as CSSProperties}>
        <CompShareContainer {...container} />
        {sponsors}
      </article>
    </Theme>
  )
  return (
    <CusQrCodeWidget
      scrollable
      content={poster}
      appBarColor="#1964DA"
      appBarBrightness="dark"
      customTitle={title}
      colors={Res.colors}
      selectColorsPos={theme}
      colorChangeCallback={(index) => setTheme(Math.max(0, index))}
      userShareEvent={userShareEvent}
    />
  )
}

function CompShareContainer({ head, children, foot, photo }: Props) {
  const theme = usePosterTheme()
  return (
    <div className={styles.container} data-photo={Boolean(photo) || undefined}>
      <div className={styles.head}>
        <div className={styles.background}>
          {photo ? (
            <>
              <CusImgCacheView
                key={photo}
                url={photo}
                isLocalFile
                isPlaceholder={false}
                fit="cover"
                alt="背景照片"
              />
              <i />
            </>
          ) : (
            <img src={Res.getShareTopBg(theme)} alt="" />
          )}
        </div>
        {head}
      </div>
      {children}
      {foot}
      <img className={styles.bottom} src={Res.png('comp_sched_qr_bottom_bg')} alt="" />
    </div>
  )
}
