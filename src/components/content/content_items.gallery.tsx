/*
 * Renders the column, row and video cards side by side with fixed sample data, covering picture
 * counts, marks, long texts, missing pictures and models without data. Nothing here handles a tap
 * on a card; the page is for comparing looks.
 */
import type { ReactNode } from 'react'
import { Sample } from '@/gallery/sample'
import { DisDataModel } from '@/models/content/dis_data_model'
import { cover, gone, longContent, media, pictures, sampleContent, viewedContent } from './content_samples'
import { ContentItemType, CusGraphColumnItem } from './cus_graph_column_item'
import { CusGraphRowItem } from './cus_graph_row_item'
import { CusHlightVideoItem } from './cus_hlight_video_item'

/**
 * The `displayType` of 0 asks for the close button, which the samples named "no close button"
 * leave out.
 */
const column = (data: DisDataModel, itemType: number = ContentItemType.pictures) => (
  <CusGraphColumnItem itemType={itemType} data={data} displayType={0} />
)

export default function ContentItemsGallery() {
  // A function, so that each of the samples using it makes its own call and they don't share one
  // model, whose fields can be changed.
  const broken = () => viewedContent({ iconUrl: gone(), mediaList: media(gone()) })
  // In order: marked as a GIF by `picType=1`, marked as a long picture by `picPro=1`, missing, and
  // plain. The query is simply appended, so the address from `cover` must not have one yet.
  const marked = media(`${cover('动图')}?picType=1`, `${cover('战报')}?picPro=1`, gone(), cover('合影'))
  // The names serve as headings and as React keys, so they must differ. The samples appear in the
  // order written here, which holds as long as no name is a bare whole number.
  const samples: Record<string, ReactNode> = {
    'nine pictures': column(sampleContent({ mediaList: pictures(9) })),
    'four pictures, marked and missing': column(sampleContent({ mediaList: marked })),
    'one picture': column(sampleContent({ mediaList: pictures(1) })),
    'one long picture': column(
      sampleContent({ mediaList: media(`${location.origin}/guide/1.svg?picPro=1`) }),
    ),
    'viewed, its picture missing': column(broken()),
    'short video': column(sampleContent({ mediaList: pictures(1) }), ContentItemType.shortVideo),
    'short video, no cover': column(broken(), ContentItemType.shortVideo),
    'long texts': column(longContent()),
    'no data': column(new DisDataModel()),
    'row, no close button': <CusGraphRowItem data={sampleContent()} />,
    'row, long texts': <CusGraphRowItem data={longContent()} displayType={0} />,
    'row, viewed, no cover': <CusGraphRowItem data={broken()} displayType={0} />,
    'row, no data': <CusGraphRowItem data={new DisDataModel()} />,
    'video, no close button': <CusHlightVideoItem data={sampleContent()} />,
    'video, long texts': <CusHlightVideoItem data={longContent()} displayType={0} />,
    'video, no cover': <CusHlightVideoItem data={broken()} displayType={0} />,
    'video, no data': <CusHlightVideoItem data={new DisDataModel()} />,
  }
  return Object.entries(samples).map(([title, item]) => (
    <Sample key={title} title={title}>
      <div style={{ padding: '0 calc(25 * var(--u))' }}>{item}</div>
    </Sample>
  ))
}
