/*
 * Opens the photo viewer by hand with an album that grows, a picture taller than the screen,
 * addresses that don't load and an empty list.
 */
import { PhotoViewEvent } from '@/common/events'
import { Action } from '@/gallery/sample'
import { AlbumItemModel } from '@/models/competition/album_model'
import { G } from '@/utils/g'
import { CusPhotoWidget } from './cus_photo_widget'

const photo = (name: string | number) => `${location.origin}/storage/cover/${name}.svg`
/**
 * The SVG is encoded because a bare `#`, as in its fill colour, would end the data address.
 */
const LONG_PICTURE = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" width="300" height="1500"><path d="M0 0h300v1500H0z" fill="#fff"/>
  <text x="20" y="80" font-size="30">长图的开头</text><text x="20" y="1400" font-size="30">长图的结尾</text></svg>`,
)}`

function openAlbum() {
  const items = [1, 2, 3].map(() => AlbumItemModel.of({ clickCount: 12_800, downLoadCount: 7 }))
  return CusPhotoWidget.startMyself([1, 2, 3].map(photo), 1, {
    albumItemList: items,
    // Answers each request with the same two photos. Reaching the third makes five, and reaching
    // the fifth makes seven.
    needMore: () => G.eventBus.fire(PhotoViewEvent.of({ urls: [4, 5].map(photo) })),
    onPicEvent(index, isSaved) {
      // Appended photos have no record in `items`, so saving one counts nothing; saving one of the
      // first three takes its 7 to 8.
      if (isSaved && items[index]) items[index].downLoadCount = (items[index].downLoadCount ?? 0) + 1
    },
  })
}

export default function PhotoViewerGallery() {
  const missing = [`${location.origin}/storage/gone.png`, undefined]
  return (
    <>
      <Action title="album" run={openAlbum} />
      <Action title="long picture" run={() => CusPhotoWidget.startMyself([LONG_PICTURE])} />
      <Action title="missing pictures" run={() => CusPhotoWidget.startMyself(missing)} />
      <Action title="no pictures" run={() => CusPhotoWidget.startMyself([])} />
    </>
  )
}
