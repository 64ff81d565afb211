/*
 * Puts the media tools to work on real files, to be tried by hand. A chosen photo goes through the
 * filters and gets a watermark; a clip is cut, slowed, stamped, sampled for frames and uploaded; a
 * replay is cut and set to music. The steps hand files on under fixed names, so each is awaited
 * before the next. Pictures and the latest video end up in the component's state, while the
 * progress is what the actions return.
 */
import { useState } from 'react'
import { MediaRate } from '@/common/media_rate'
import { Action, Row, Sample } from '@/gallery/sample'
import { control } from '@/gallery/showcase'
import { OnlineVideoModel } from '@/models/content/media_models'
import { files } from '@/platform/files'
import { RequestTool } from '@/request/request_tool'
import { FileTool } from '@/utils/files/file_tool'
import { PermissionTool } from '@/utils/host/permission_tool'
import { fetchResource } from './edit_resources'
import { Imgfilter } from './img_filter'
import { SingleFilter } from './single_filter'
import { TXVodToUpload } from './tx_vod_to_upload'
import { VideoTool } from './video_tool'

const _media = async () => (await control<{ media: Record<string, string> }>('showcase')).media
/**
 * The blank, both kinds of quotes and the Chinese characters show whether paths reach the tools
 * unharmed.
 */
const _work = (name: string) => `${FileTool.videoCachePath}第 1 段 "${name}'s".mp4`

export default function EditingGallery() {
  const [pictures, setPictures] = useState<Record<string, string>>({})
  const [video, setVideo] = useState<string>()

  async function show(name: string, path: string) {
    const url = await files.objectUrl(path)
    // Builds on the latest state, as one run adds several pictures while its closure still holds
    // the old record. A name that is shown again replaces its picture.
    setPictures((shown) => ({ ...shown, [name]: url }))
  }

  async function filter(photo: File) {
    const path = FileTool.resourceFromNetPath + FileTool.getFileName(photo.name)
    await files.write(path, photo)
    for (const index of (await SingleFilter.initFilterByReturn(path)).keys()) {
      const { pname = '原图', plocalPath = '', isFailed } = await SingleFilter.filterByIndex(path, index)
      // A failed filter is left out, and the loop goes on with the next.
      if (!isFailed) await show(pname, plocalPath)
    }
    await show('水印', await Imgfilter.addWaterMast(path))
  }

  async function edit(clip: string) {
    await PermissionTool.request('photos')
    await fetchResource((await _media())[clip], _work('source'))
    const progress: number[] = []
    // Starts at second 1 and lasts 4 seconds.
    await VideoTool.cutVideoByDuration(_work('source'), 1, 4, _work('cut'), (done) => progress.push(done))
    await VideoTool.changeMp4WithRate(_work('cut'), _work('slow'), MediaRate.slowest)
    await VideoTool.addWaterMast(_work('slow'), _work('marked'), 6, 180, 180)
    const frames = await VideoTool.generalPic(_work('marked'), 4, { newWidth: 320, newHeight: 240 })
    for (const [n, frame] of frames.entries()) await show(`frame ${n}`, frame)
    // Without an upload result this sets undefined, which takes the player off the page.
    setVideo((await TXVodToUpload.uploadVideo({ videoPath: _work('marked') }))?.videoURL)
    return { progress }
  }

  async function cutReplay(replay: string) {
    await PermissionTool.request('photos')
    const media = await _media()
    const url = String((await new RequestTool().matchDetails.matchLiveAuth(media[replay])).data)
    const clips = [OnlineVideoModel.of({ url, startTime: 91, endTime: 30 })]
    const progress: number[] = []
    // Removes what an earlier run has joined, so the video shown below can only come from this
    // one.
    await files.delete(_work('joined'))
    if (
      await VideoTool.cutVideoShortOnline(
        clips,
        (done) => progress.push(done),
        _work('joined'),
        media.music,
        1,
        0,
      )
    ) {
      setVideo(await files.objectUrl(_work('joined')))
    }
    return progress
  }

  // The video is muted because browsers commonly refuse to start one with sound by themselves.
  return (
    <>
      <Sample title="filters and watermark">
        <input
          type="file"
          accept="image/*"
          onChange={({ target }) => target.files?.[0] && filter(target.files[0])}
        />
      </Sample>
      <Action title="edit and upload" run={() => edit('clip')} />
      <Action title="the same without sound" run={() => edit('silentClip')} />
      <Action title="cut an MP4 replay" run={() => cutReplay('replay')} />
      <Action title="cut an HLS replay" run={() => cutReplay('hlsReplay')} />
      <Row>
        {Object.entries(pictures).map(([name, url]) => (
          <img key={name} src={url} alt={name} width={100} />
        ))}
      </Row>
      {video && <video src={video} width="100%" controls muted autoPlay />}
    </>
  )
}
