import type { ContentRowOptions } from '@/components/content/find_list_item_view'
import { DisplayType } from '@/components/display/display_type'

/** In the lists of a user's own things a match's video opens as an article does. */
export const OPENING: ContentRowOptions = { shortVideoTypes: [DisplayType.shortVideo] }
