/*
 * Shows file transfers as buttons to be tried by hand: picking pictures, uploading, and
 * downloading a video or a document. The video actions all work on one replay, whose hashed
 * address finds both its history row and its progress. The row is read anew at each press, so
 * pausing, resuming and playing use what the download last stored. The progress bar instead
 * follows the notifier and redraws while the download runs.
 */
import { useState } from 'react'
import { DownloadHistoryDaoProvider } from '@/dao/download_history_dao_provider'
import { Action, Block } from '@/gallery/sample'
import { ImgPick } from '@/pages/picker/img_pick_view'
import { files } from '@/platform/files'
import { useProvider } from '@/platform/notifier'
import { PhotoLibrary } from '@/platform/photo_library'
import { VideoDownloadModelNoti } from '@/provider/video_download_model_noti'
import { DownloadToolBusiness } from './download_tool_business'
import { FileTool } from './file_tool'
import { VideoDownloadTool } from './video_download_tool'

const REPLAY = `${origin}/media/replay/wide.mp4`
/**
 * Must be made from the same address that is downloaded below, or the row and the progress would
 * not be found.
 */
const ID = FileTool.getUrlToMd5(REPLAY)
const row = () => new DownloadHistoryDaoProvider().getDownload(ID)

async function pickAndUpload() {
  // Choosing may give nothing. The path is then undefined, and the && chain ends without an
  // upload.
  const [path] = (await FileTool.chooseImage()) ?? []
  const url = path && (await FileTool.uploadToOss(path))
  // The size and shape in the query are taken from the picked file, not from the uploaded one.
  return url && url + (await FileTool.getImgPrameter(path))
}

export default function FilesGallery() {
  const progress = useProvider(VideoDownloadModelNoti)
  const [video, setVideo] = useState<string>()
  // The saved path goes through the photo library first, because a finished video may be known
  // there by an id instead of a file path.
  const play = async () =>
    setVideo(await files.objectUrl(await PhotoLibrary.file((await row())?.savePath ?? '')))
  const pickNine = async () =>
    (await ImgPick.pickImage(true, { maxCount: 9, showRatio: true }))?.map(({ name }) => name)
  return (
    <>
      <Action title="pick nine" run={pickNine} />
      <Action title="pick and upload" run={pickAndUpload} />
      <Action
        title="download a replay"
        run={() => DownloadToolBusiness.checkVideoReDownload(REPLAY, '决赛 回放')}
      />
      <Action
        title="pause"
        run={async () => VideoDownloadTool.instance.cancelDownload((await row())?.url ?? '')}
      />
      <Action title="resume" run={() => row().then((known) => known && DownloadToolBusiness.resume(known))} />
      <Action title="history row" run={row} />
      <Action title="play from the album" run={play} />
      {video && <video src={video} width="100%" controls muted autoPlay />}
      <Block>
        <progress value={progress.getProgressByMd5(ID)} max={100} /> {progress.getTaskStatusTxt(ID)}
      </Block>
      <Action
        title="download a document"
        run={() => FileTool.pickDirectoryAndDownload(`${origin}/documents/teams`)}
      />
    </>
  )
}
