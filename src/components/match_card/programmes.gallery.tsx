import { FavType } from '@/common/fav_type'
import { tapped, useLoaded } from '@/components/cards/gallery_support'
import { Row, Sample } from '@/gallery/sample'
import { control } from '@/gallery/showcase'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import type { Json } from '@/platform/model'
import { CusNoticeView } from './cus_notice_view'
import { LiProgCardView } from './li_prog_card_view'
import { MatTimeHeaderView } from './mat_time_header_view'
import { PlayerShirtColor } from './player_shirt_color'

export default function ProgrammesGallery() {
  const [world] = useLoaded(() => control<{ programmes: Json[] }>('showcase'))
  return (
    <>
      <Sample title="programmes, under a fading header">
        <MatTimeHeaderView title="03-05 星期四" fade={0.25} onCalendar={tapped('日历')} />
        {world?.programmes.map((json, at) => (
          <LiProgCardView key={at} match={MatInfoDataModel.fromJson(json)} onTap={tapped('活动')} />
        ))}
      </Sample>
      <Sample title="two buttons that follow one activity">
        <Row>
          <CusNoticeView targetId="1" favType={FavType.liveActivity} />
          <CusNoticeView targetId="1" favType={FavType.liveActivity} />
        </Row>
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
