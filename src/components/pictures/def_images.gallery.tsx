/*
 * Shows the default-image views side by side for several addresses, then a file view whose file
 * can be replaced while it is on screen.
 */
import { useState } from 'react'
import { Action, Row, Sample } from '@/gallery/sample'
import { files } from '@/platform/files'
import * as views from './def_images'

const FILE = `${files.temporaryDir}/gallery/rewritten.svg`
/**
 * Spread before a view's own props, so the container view's width of 200 wins over 130 and makes
 * it oblong.
 */
const size = { width: 130, height: 130 }

export default function DefImagesGallery() {
  // Counts finished writes and picks the next picture: at 0 the action fetches 1号队.svg, at 1 it
  // fetches 2号队.svg.
  const [writes, setWrites] = useState(0)
  const rewrite = async () => {
    // The path stays the same and only the content changes. The count rises after the write has
    // ended, so the render it causes comes when the new file is in place.
    await files.write(FILE, await (await fetch(`/storage/team/${writes + 1}号队.svg`)).blob())
    setWrites(writes + 1)
  }
  return (
    <>
      {Object.entries({
        loaded: `${location.origin}/storage/avatar/老张.svg`,
        'not found': `${location.origin}/storage/gone.png`,
        'no address': '',
      }).map(([title, url]) => (
        <Sample key={title} title={title}>
          <Row>
            <views.CusDefCircleImgView url={url} {...size} />
            <views.CusDefContainerImgView url={url} {...size} width={200} />
            <views.CusDefTeamLogoView url={url} sportType={1} {...size} />
            <views.CusCircleAvatarView url={url} {...size} />
          </Row>
        </Sample>
      ))}
      <Sample title="file">
        <Row>
          <views.CusFileImg path={FILE} w={130} h={130} alt="file" />
        </Row>
        <Action title="rewrite the file" run={rewrite} />
      </Sample>
    </>
  )
}
