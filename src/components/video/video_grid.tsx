/*
 * Lays out a paged list of videos in two columns and hands a tap on with the entry it fell on; the
 * list and the omit filter go through to the paged view unchanged.
 */
import type { PagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { VideoEntryView } from './team_video_item_view'

interface Props {
  list: PagedList<DisDataModel>
  omit?: (entry: DisDataModel) => boolean
  onTap: (entry: DisDataModel) => void
}

export function VideoGrid({ onTap, ...props }: Props) {
  return (
    <PagedListView
      {...props}
      columns={2}
      gap={25}
      renderItem={(entry) => <VideoEntryView entry={entry} onTap={() => onTap(entry)} />}
    />
  )
}
