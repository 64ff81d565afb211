/*
 * Shows SelImgPageView on its own in the gallery and prints the names of the picked items, joined
 * by spaces.
 */
import { useState } from 'react'
import { Sample } from '@/gallery/sample'
import { SelImgPageView } from './select/album_media_view'

/**
 * A fixed height gives the view a bounded column to fill.
 */
const FRAME = { display: 'flex', flexDirection: 'column', height: 400 } as const

/** No screen offers the pictures of the album yet. */
export default function ShortVideosGallery() {
  const [picked, setPicked] = useState<string[]>([])
  return (
    <Sample title="SelImgPageView">
      <div style={FRAME}>
        <SelImgPageView onSelect={(items) => setPicked(items.map(({ name }) => name ?? ''))} />
      </div>
      <output>{picked.join(' ')}</output>
    </Sample>
  )
}
