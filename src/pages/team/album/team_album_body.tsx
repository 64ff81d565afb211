/*
 * Shows the albums of a team or a competition in two columns, drawn from the paged list that the
 * state owns. Cells hold no data of their own and call back into the state: the sign for a new
 * album starts its creation, another cell opens its album. The title bar is left out when the page
 * is embedded.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { AlbumModel } from '@/models/competition/album_model'
import { useViewState } from '@/platform/view_state'
import styles from './album.module.css'
import { AddSquare, AlbumCover } from './album_cover'
import { NEW_ALBUM, visibilityName } from './album_owner'
import { type TeamAlbumProps, TeamAlbumState } from './team_album_state'

export default function TeamAlbumBody(props: TeamAlbumProps) {
  const state = useViewState(TeamAlbumState, props)
  return (
    <>
      {!props.isEmbedded && <AppNavBar title="相册" />}
      <PagedListView
        className={styles.page}
        list={state.albums}
        columns={2}
        gap={30}
        pullDown={false}
        renderItem={(album) => <Cell album={album} state={state} />}
      />
    </>
  )
}

function Cell({ album, state }: { album: AlbumModel; state: TeamAlbumState }) {
  const { owner } = state
  // Only the id tells the sign from an album, so it has to be caught before the album's cell is
  // drawn.
  if (album.id === NEW_ALBUM) {
    return (
      <button type="button" className={styles.cell} onClick={() => state.create()}>
        <AddSquare text="新建相册" className={styles.cover} />
      </button>
    )
  }
  return (
    <button type="button" className={styles.cell} onClick={() => state.open(album)}>
      <AlbumCover url={album.titleImg} className={styles.cover} />
      <strong className="ellipsis">{album.name}</strong>
      <small>
        {album.albumItemCount ?? 0}张
        {owner.permission?.isManager && <span>{visibilityName(album.publicType, owner.isCompetition)}</span>}
      </small>
    </button>
  )
}
