/*
 * Lets the user choose an album and closes the page with that album as its result. The rows come
 * from listAlbums, so a manager's begin with the sign for a new album. Tapping the sign opens the
 * form with the same args and leaves this page open; the form's result isn't used here.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { AlbumModel } from '@/models/competition/album_model'
import { useClose } from '@/platform/route_context'
import type { AlbumPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import styles from './album.module.css'
import { AddSquare, AlbumCover } from './album_cover'
import { listAlbums, NEW_ALBUM, RESTRICTED, visibilityName } from './album_owner'

/**
 * The visibility is shown to every user here, but just for albums whose publicType is exactly
 * RESTRICTED.
 */
export default function TeamAlbumChooseView({ args }: { args: AlbumPageRouter }) {
  const close = useClose()
  const albums = usePagedList<AlbumModel>({
    // listAlbums reads the permission from args and nothing here requests it, so whoever opens the
    // page has to pass it along for the sign to appear.
    request: () => listAlbums(args),
    keyOf: ({ id }) => id,
    isWhole: true,
    shows: 'album',
    failure: '',
  })
  return (
    <>
      <AppNavBar title="选择相册" />
      <PagedListView
        className={styles.page}
        list={albums}
        pullDown={false}
        renderItem={(album) =>
          album.id === NEW_ALBUM ? (
            <button type="button" className={styles.row} onClick={() => G.pushNamed('/teamAlbumNew', args)}>
              <AddSquare />
              <span className={styles.fresh}>新建相册</span>
            </button>
          ) : (
            <button type="button" className={styles.row} onClick={() => close(album)}>
              <AlbumCover url={album.titleImg} />
              <span className={styles.texts}>
                <strong className="ellipsis">{album.name}</strong>
                <small>
                  {album.albumItemCount ?? 0}张
                  {album.publicType === RESTRICTED && (
                    <span>{visibilityName(album.publicType, args.isCompetition)}</span>
                  )}
                </small>
              </span>
            </button>
          )
        }
      />
    </>
  )
}
