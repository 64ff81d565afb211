/*
 * Shows two samples in the gallery: cutting a cover from a video, and a field whose text mixes a
 * topic, an emoji and pictures. The video's path is asked from the showcase control, while the
 * field is built once its picture has loaded.
 */
import { useEffect, useState } from 'react'
import { EditableField } from '@/components/input/editable_field'
import { Action, Sample } from '@/gallery/sample'
import { control, fileOf } from '@/gallery/showcase'
import { CutCoverPageView } from '@/pages/release/cut_cover_page_view'
import { articlePictures } from './article_pictures'
import { PubFieldController } from './pub_field_controller'

/**
 * Lives outside the component, so a second opening gets the frames of the first and need not make
 * them again.
 */
let _frames: string[] = []

async function pickCover() {
  const { media } = await control<{ media: Record<string, string> }>('showcase')
  const path = await fileOf(media.clip)
  const args = { path, startSecond: 2, endSecond: 8, widthHeightRatio: 16 / 9 }
  const onFrames = (frames: string[]) => {
    _frames = frames
  }
  return CutCoverPageView.launch({ args, frames: _frames, onFrames })
}

export default function PublishingGallery() {
  const [field, setField] = useState<PubFieldController>()
  useEffect(() => {
    const load = async () => {
      const path = await fileOf('/storage/photos/IMG_1001.jpg')
      const pictures = await articlePictures([path], 240)
      const controller = new PubFieldController(1000, (name) => pictures.get(name))
      // One path is in `pictures` and the other is not, so the sample covers both a known picture
      // and an unknown one.
      controller.setText(`我们 #足球 真好[看VAR]{${path}}{/not/picked.jpg}`)
      setField(controller)
    }
    // The field stays undefined until this is done, and the sample is empty meanwhile.
    void load()
  }, [])
  return (
    <>
      <Action title="cover of a video" run={pickCover} />
      <Sample title="a text with a topic, an emoji and a picture">
        {field && (
          <EditableField multiline controller={field} hint="请输入内容" spanBuilder={field.spanBuilder} />
        )}
      </Sample>
    </>
  )
}
