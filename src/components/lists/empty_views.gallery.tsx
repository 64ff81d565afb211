/*
 * Draws one titled sample for each entry of a table of placeholder views. The entry's name serves
 * as both the title and the React key, so names must differ; the views that take a tap share one
 * toast.
 */
import { Sample } from '@/gallery/sample'
import { G } from '@/utils/g'
import * as views from './empty_views'

const onTap = () => G.toast('已点击')

export default function EmptyViewsGallery() {
  return Object.entries({
    'no data': <views.CusNoDataView />,
    'load error': <views.CusLoadErrorView showBack showButton onTap={onTap} />,
    offline: <views.CusNoNetView onTap={onTap} />,
    'no results': <views.CusNoSearchView />,
    'no squad': <views.CusNoSquadView sportType={0} />,
    'no match info': <views.CusNoMatchInfoView onTap={onTap} />,
    'nothing followed': <views.CusNoConcernView showButton onTap={onTap} />,
    progress: <views.CusProgressView />,
  }).map(([title, view]) => (
    <Sample key={title} title={title}>
      {view}
    </Sample>
  ))
}
