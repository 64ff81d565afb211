/*
 * Lets the crop page be tried by hand on generated photos, wide and tall, and on a missing file,
 * and shows the last result below the actions.
 */
import { useState } from 'react'
import { CusFileImg } from '@/components/pictures/def_images'
import { Action, Row, Sample } from '@/gallery/sample'
import { files } from '@/platform/files'
import { CusImgCropView } from './cus_img_crop_view'

const FOLDER = `${files.temporaryDir}/gallery/`

/** Red, green, blue and yellow quarters, so that a cut shows where it came from. */
async function makePhoto(width: number, height: number): Promise<string> {
  const canvas = new OffscreenCanvas(width, height)
  const pen = canvas.getContext('2d')
  // The index gives the quarter: 0 and 1 are the top row, 2 and 3 the bottom one, and odd ones are
  // on the right.
  for (const [at, color] of ['#f00', '#0a0', '#00f', '#fc0'].entries()) {
    if (pen) pen.fillStyle = color
    pen?.fillRect(((at % 2) * width) / 2, at < 2 ? 0 : height / 2, width / 2, height / 2)
  }
  // The data is PNG, the default of `convertToBlob`, under a name with a capital extension.
  await files.write(`${FOLDER}IMG_1.JPG`, await canvas.convertToBlob())
  return `${FOLDER}IMG_1.JPG`
}

export default function ImageCropGallery() {
  const [result, setResult] = useState<{ path?: string }>({})
  const crop = async (ratio: number, source: string) => {
    const path = await CusImgCropView.startMyselfCallback(ratio, source, FOLDER, 'crop')
    // Each crop of these photos is written under the same name, so the path may not change. A new
    // object still causes a redraw, in which `CusFileImg` looks at the file again.
    setResult({ path })
    return path
  }
  return (
    <>
      <Action title="square from a wide photo" run={async () => crop(1, await makePhoto(1600, 1000))} />
      <Action title="4:3 from a tall photo" run={async () => crop(0, await makePhoto(600, 2400))} />
      <Action title="missing file" run={() => crop(1, `${FOLDER}gone.jpg`)} />
      {result.path && (
        <Sample title="result">
          <Row>
            <CusFileImg path={result.path} w={400} alt="result" />
          </Row>
        </Sample>
      )}
    </>
  )
}
