/*
 * Lists the albums of a team or a competition, opens them and adds new ones. The permission is
 * kept on owner, where listAlbums looks for it and from where the next pages receive it. It is
 * dropped when the user's identity changes.
 */
import { PagedList } from '@/components/lists/paged_list'
import type { AlbumModel } from '@/models/competition/album_model'
import { Provider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { AlbumPageRouter, type TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { listAlbums, ownerOf, permissionOf } from './album_owner'

export interface TeamAlbumProps {
  args: TeamDetailsPageRouter
  /** For a tab: without the title bar. */
  isEmbedded?: boolean
}

export class TeamAlbumState extends BasicUmengState<TeamAlbumProps> {
  readonly owner = ownerOf(this.props.args)
  readonly albums = this.part(
    new PagedList<AlbumModel>({
      request: () => this._load(),
      keyOf: ({ id }) => id,
      isWhole: true,
      isPersonal: true,
      shows: 'album',
      failure: '',
    }),
  )

  initState() {
    // The list starts after this, so it asks again for what the next user may do.
    this.own(
      Provider.of(UserModelNoti).identity.addListener(() => {
        this.owner.permission = undefined
      }),
    )
  }

  getName() {
    return 'TeamAlbumView'
  }

  open(album: AlbumModel): void {
    G.pushNamed('/teamAlbumDetail', AlbumPageRouter.of({ ...this.owner, album }))
  }

  async create(): Promise<void> {
    if (!this.owner.permission?.isManager) return G.toast('只有管理员才可以新建相册')
    const album = await G.pushNamedCallBack('/teamAlbumNew', this.owner)
    if (!album || !this.mounted) return
    // The list may already hold the new album, so its row is taken out before it is added at the
    // end. The sign stays first.
    const others = this.albums.items.filter(({ id }) => id !== album.id)
    this.albums.setItems([...others, album])
    this.open(album)
  }

  private async _load() {
    // The permission has to be there before the albums are listed, or a manager's sign would be
    // left out. After a failure it is still undefined, so the next load asks again.
    this.owner.permission ??= await permissionOf(this.owner)
    return listAlbums(this.owner)
  }
}
