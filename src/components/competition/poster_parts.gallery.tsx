/*
 * Shows the sponsor foot with logos in two rows, with a short centred row and with the app's logo
 * alone, then the trapezoid clip on a plain tab.
 */
import { DisDataModel } from '@/models/content/dis_data_model'
import { Res } from '@/utils/look/res'
import { CompSponsorIconsTableFoot, CusTrapezoidClipper } from './poster_parts'

/**
 * `n % 6` runs from 0 to 5, so the seventh logo repeats the first one's picture.
 */
const sponsors = (length: number) =>
  Array.from({ length }, (_, n) => DisDataModel.of({ iconUrl: Res.getShareTopBg(n % 6) }))

export default function PosterParts() {
  const tab = { width: 120, padding: 8, background: '#3067ff', color: '#fff' }
  return (
    <>
      <CompSponsorIconsTableFoot sponsors={sponsors(7)} />
      <CompSponsorIconsTableFoot sponsors={sponsors(2)} />
      <CompSponsorIconsTableFoot showsAppLogo />
      <p style={{ ...tab, clipPath: CusTrapezoidClipper.getClip() }}>射手榜</p>
    </>
  )
}
