/*
 * Shows the banner carousel with several items, without autoplay, and with a single item whose
 * picture is missing. The first sample starts at index 1, the second title, and prints the title
 * last passed to `onShow`, which makes the reporting visible.
 */
import { useState } from 'react'
import { Block, Sample } from '@/gallery/sample'
import { picture } from '@/gallery/support'
import { DisDataModel } from '@/models/content/dis_data_model'
import { CusSwiperView } from './cus_swiper_view'

export default function BannerGallery() {
  const [shown, setShown] = useState<string>()
  // The first two samples share these items; only the third item, at index 2, has the ad flag set.
  const items = ['城市联赛开幕', '钱塘杯报名', '新款球鞋上市'].map((title, at) =>
    DisDataModel.of({
      title,
      iconUrl: picture('cover', title),
      h5Url: 'privacy.html',
      isShowAdFlag: at === 2,
    }),
  )
  return (
    <>
      <Sample title="three, from the second">
        <Block>
          <CusSwiperView
            items={items}
            height={280}
            borderRadius={16}
            index={1}
            paginationPadding={20}
            onShow={(item) => setShown(item.title)}
          />
          <output>{shown}</output>
        </Block>
      </Sample>
      <Sample title="at the head of a page, standing still">
        <CusSwiperView items={items} height={400} autoPlay={false} />
      </Sample>
      <Sample title="one, whose picture is missing">
        <CusSwiperView items={[DisDataModel.of({ iconUrl: picture('none', 'x') })]} height={240} />
      </Sample>
    </>
  )
}
