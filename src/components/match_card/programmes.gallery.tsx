/*
 * Shows two samples: the cards of the showcase's programmes below a header with a fade of 0.25,
 * and a row of the large shirts for codes 1 to 17. The programmes are loaded as JSON and turned
 * into models here, while the shirts are drawn on the spot.
 */
import { Row, Sample } from '@/gallery/sample'
import { control } from '@/gallery/showcase'
import { tapped, useLoaded } from '@/gallery/support'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import type { Json } from '@/platform/model'
import { LiProgCardView } from './li_prog_card_view'
import { MatTimeHeaderView } from './mat_time_header_view'
import { PlayerShirtColor } from './player_shirt_color'

export default function ProgrammesGallery() {
  // As long as world is undefined, the first sample has the header alone.
  const [world] = useLoaded(() => control<{ programmes: Json[] }>('showcase'))
  return (
    <>
      <Sample title="programmes, under a fading header">
        <MatTimeHeaderView title="03-05 星期四" fade={0.25} onCalendar={tapped('日历')} />
        {world?.programmes.map((json, at) => (
          <LiProgCardView key={at} match={MatInfoDataModel.fromJson(json)} onTap={tapped('活动')} />
        ))}
      </Sample>
      <Sample title="shirts">
        <Row>
          {[...PlayerShirtColor.getShirtColorMap()].map(([code, shirt]) => (
            <img key={code} src={shirt} width={44} alt={PlayerShirtColor.getShirtTextMap().get(code)} />
          ))}
        </Row>
      </Sample>
    </>
  )
}
