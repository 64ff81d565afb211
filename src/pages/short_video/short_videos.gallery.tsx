import { useState } from 'react'
import { Sample } from '@/gallery/sample'
import { AlbumType } from '@/utils/media/album_manager'
import { AlbumMediaView } from './select/album_media_view'

const FRAME = { display: 'flex', flexDirection: 'column', height: 400 } as const

/** No screen offers the pictures of the album yet. */
export default function ShortVideosGallery() {
  const [picked, setPicked] = useState<string[]>([])
  return (
    <Sample title="AlbumMediaView">
      <div style={FRAME}>
        <AlbumMediaView
          type={AlbumType.image}
          onSelect={(items) => setPicked(items.map(({ name }) => name ?? ''))}
        />
      </div>
      <output>{picked.join(' ')}</output>
    </Sample>
  )
}
