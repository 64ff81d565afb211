import type { OwnThingEBModel } from '@/common/events'
import { type LoadOptions, LoadState } from '@/components/lists/loader'
import { watchChanges } from '@/components/lists/watch_changes'
import { AlbumModel } from '@/models/competition/album_model'
import { AlbumPageRouter } from '@/routes/entity/team_routers'
import { listAlbums } from './album_owner'

const GONE = new AlbumModel()

/** The album that a page was opened with. After a change its owner's list, and nothing else, tells how it is now. */
export class OpenedAlbum extends LoadState<AlbumModel, LoadOptions & { args: AlbumPageRouter }> {
  value = this.props.args.album

  /** What other pages and requests take. */
  get args(): AlbumPageRouter {
    return AlbumPageRouter.of({ ...this.props.args, album: this.value })
  }

  initState() {
    const onChange = ({ id, isDeleted }: OwnThingEBModel) => {
      if (isDeleted && id === this.value?.id?.toString()) this.setState(() => (this.value = GONE))
    }
    this.own(watchChanges(() => undefined, onChange, 'album'))
    return super.initState()
  }

  async reload(): Promise<void> {}

  protected async fetch() {
    const { items } = await listAlbums(this.props.args)
    return items && (items.find(({ id }) => id === this.value?.id) ?? GONE)
  }

  protected isEmpty(album: AlbumModel) {
    return album === GONE
  }
}
