import type { PagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { TeamVideoItemView } from './team_video_item_view'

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
      renderItem={(entry) => (
        <TeamVideoItemView
          cover={entry.iconUrl}
          title={entry.title}
          time={entry.mediaList?.[0]?.videoTime}
          paid={entry.mediaList?.[0]?.paid}
          checkVideoPurchase={entry.checkVideoPurchase}
          onTap={() => onTap(entry)}
        />
      )}
    />
  )
}
