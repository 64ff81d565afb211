import { Block, Sample } from '@/gallery/sample'
import { RadarMapDataModel } from '@/models/content/figure_models'
import { RMapView } from './r_map_view'

const LABELS = ['进球', '助攻', '抢断', '射正', '出场']
const RADARS = { radar: [10, 5, 0, 7.9, 8], 'radar without values': [0, undefined, 0], 'empty radar': [] }

export default function ChartsGallery() {
  return Object.entries(RADARS).map(([title, values]) => (
    <Sample key={title} title={title}>
      <Block>
        <RMapView data={values.map((value, at) => RadarMapDataModel.of({ value, label: LABELS[at] }))} />
      </Block>
    </Sample>
  ))
}
