/*
 * Shows the live markers in their variants. The first bars rely on the default bottom alignment
 * and width of 4; the second set both and add a background behind the bars. The LIVE badge appears
 * at its default width of 74 and at 86.
 */
import { Block, Sample } from '@/gallery/sample'
import { CusLiveWidget } from './cus_live_widget'
import { LiveFlgAnimateView } from './live_flg_animate_view'

export default function LiveFlagGallery() {
  return (
    <>
      <Sample title="Bars from the bottom">
        <Block>
          <LiveFlgAnimateView width={24} height={24} barColor="#FF320E" />
        </Block>
      </Sample>
      <Sample title="Bars from the middle, on a background">
        <Block>
          <LiveFlgAnimateView
            width={48}
            height={48}
            barWidth={8}
            alignment="center"
            barColor="#FFFC00"
            decoration={{ background: '#FF5919' }}
          />
        </Block>
      </Sample>
      <Sample title="LIVE badge">
        <Block>
          <CusLiveWidget /> <CusLiveWidget width={86} />
        </Block>
      </Sample>
    </>
  )
}
