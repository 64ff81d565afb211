/*
 * Offers five sample pages that take the poster's page through its cases: a bare QR code, a short
 * and a long poster, a dark title bar, and nothing to show. Each is opened by its own `Action`.
 * `RankPoster` owns the theme's index and passes it down as `selectColorsPos`; a tapped swatch
 * comes back through `colorChangeCallback`, and the new index redraws the background.
 */
import { useState } from 'react'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusDefTeamLogoView } from '@/components/pictures/def_images'
import { Action } from '@/gallery/sample'
import { showPage } from '@/platform/navigator'
import { Res } from '@/utils/look/res'
import { CusBarcodeQRCode } from './cus_barcode_qr_code'
import { CusQrCodeWidget } from './cus_qr_code_widget'
import styles from './poster.gallery.module.css'

/**
 * Has Chinese characters in the path and in the query, so the code must hold more than ASCII.
 */
const LINK = 'https://example.org/赛事?id=42&from=海报'

function RankPoster({ teams }: { teams: number }) {
  const [theme, setTheme] = useState(0)
  // On the page's own origin, so the capture can fetch these pictures without CORS.
  const storage = `${location.origin}/storage`
  // `rank` counts from 0: with 4 teams the points are 12, 9, 6 and 3. The second row asks for
  // `gone.png` instead of a numbered logo, and the third has a name of 40 characters, which tries
  // the ellipsis.
  const poster = (
    <article className={styles.poster} style={{ background: Res.colors[theme] }}>
      <h2>2026 江湾业余足球联赛积分榜</h2>
      <CusImgCacheView
        url={`${storage}/cover/联赛.svg`}
        w={690}
        h={300}
        borderRadius={16}
        defBgColor="#fff"
      />
      <ol>
        {Array.from({ length: teams }, (_, rank) => (
          <li key={rank}>
            {rank + 1}
            <CusDefTeamLogoView
              url={rank === 1 ? `${storage}/gone.png` : `${storage}/team/${rank + 1}号队.svg`}
              sportType={0}
              width={56}
              height={56}
            />
            <span className="ellipsis">
              {rank === 2 ? '每周六早上六点开球的'.repeat(4) : `江湾${rank + 1}号队`}
            </span>
            <b>{(teams - rank) * 3}分</b>
          </li>
        ))}
      </ol>
      <footer>
        长按识别二维码
        <CusBarcodeQRCode data={LINK} padding={12} className={styles.code} />
      </footer>
    </article>
  )
  return (
    <CusQrCodeWidget
      content={poster}
      scrollable
      longPressSave
      colors={Res.colors}
      selectColorsPos={theme}
      colorChangeCallback={setTheme}
    />
  )
}

export default function PosterGallery() {
  // Without `as const` the brightness would widen to `string`, which the prop's type does not
  // accept.
  const dark = { appBarColor: '#16192C', appBarBrightness: 'dark', customTitle: '邀请加入' } as const
  return Object.entries({
    'plain code': <CusQrCodeWidget shareUrl={LINK} longPressSave />,
    'short poster': <RankPoster teams={4} />,
    'long poster': <RankPoster teams={48} />,
    'dark bar, no saving': <CusQrCodeWidget shareUrl={LINK} {...dark} />,
    'nothing to show': <CusQrCodeWidget longPressSave />,
  }).map(([title, page]) => <Action key={title} title={title} run={() => showPage(page)} />)
}
