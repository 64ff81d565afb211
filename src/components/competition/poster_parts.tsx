import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { CompetitionData } from '@/models/competition/comp_details_model'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './poster_parts.module.css'

const SPONSOR_GROUPS: (string | undefined)[] = ['naming', 'sponsors']

interface Props {
  competitionData?: CompetitionData
  /** Follow those of the competition. */
  sponsors?: readonly DisDataModel[]
  /** Where there is no sponsor. */
  showsAppLogo?: boolean
}

/** The sponsors' logos at a poster's foot, five in a row. */
export function CompSponsorIconsTableFoot({ competitionData, sponsors = [], showsAppLogo }: Props) {
  const own = (competitionData?.groupData ?? [])
    .filter(({ groupKey }) => SPONSOR_GROUPS.includes(groupKey?.replaceAll(' ', '')))
    .flatMap(({ list }) => list?.[0]?.displayDatas ?? [])
  const logos = [...own, ...sponsors]
  if (logos.length === 0 && !showsAppLogo) return null
  return (
    <footer className={styles.foot} data-centred={logos.length < 5 || undefined}>
      {logos.length === 0 && <img src={Res.launchLogo} alt="Korvel" />}
      {logos.map(({ iconUrl, title }, at) => (
        <div key={at}>
          <CusImgCacheView
            url={iconUrl}
            alt={title}
            w={Infinity}
            h={Infinity}
            fit="contain"
            customPlaceholder={<span />}
            defImagePath={Res.png('bg_album')}
          />
        </div>
      ))}
    </footer>
  )
}

/** The shape of a poster's title tabs, cut aslant at the right. */
export const CusTrapezoidClipper = {
  /** A `clip-path`, for a box of any size. */
  getClip: () => `polygon(0 0, 0 100%, calc(100% - ${StyleUtil.css(27)}) 100%, 100% 0)`,
}
