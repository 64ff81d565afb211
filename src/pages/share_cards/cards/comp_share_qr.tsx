/*
 * Draws the card with which a competition is shared: logo, name, dates and a code for `shareUrl`.
 * It only displays; saving and sharing are left to the widget that holds it.
 */
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import { Res } from '@/utils/look/res'
import { StringTool } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './cards.module.css'
import { QRCodeCenterImgView } from './qr_code_center_img_view'

/** What ten lines hold. */
const NAME_LENGTH = 150

/**
 * Both dates must be readable, else the text is empty. `getMonth` counts from 0, hence the + 1,
 * and the end is written without its year: 5 March 2024 to 1 April 2024 gives `2024.3.5 - 4.1`.
 */
function _dates({ startDate, endDate }: CompDetailsModel): string {
  const [start, end] = [startDate, endDate].map(TimeTool.tryParse)
  return start && end
    ? `${start.getFullYear()}.${start.getMonth() + 1}.${start.getDate()} - ${end.getMonth() + 1}.${end.getDate()}`
    : ''
}

export function CompShareQr({ shareUrl, compModel }: { shareUrl: string; compModel: CompDetailsModel }) {
  const { competitionLogo, competitionName } = compModel
  return (
    <article className={styles.competition}>
      <CusImgCacheView
        url={competitionLogo}
        w={130}
        h={130}
        borderShape="circle"
        defImagePath={Res.png('default_competition_logo')}
      />
      <h1>{StringTool.shorten(competitionName, NAME_LENGTH)}</h1>
      <p>{_dates(compModel)}</p>
      <QRCodeCenterImgView qrData={shareUrl} centerImgUrl={competitionLogo} qrSize={434} />
      <strong>扫码关注比赛</strong>
    </article>
  )
}
