/*
 * Draws one row of the download history and plays its video. While the row is unfinished it shows
 * progress and, outside edit mode, a button that hands the task to the page's state; once done, a
 * tap plays it. Playing asks for permission, gets a file from the photo library and opens it full
 * screen. If the video is gone, a dialog offers to download it again through the same state.
 */
import { createElement, useSyncExternalStore } from 'react'
import { CardButton, CardTap } from '@/components/buttons/card_tap'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { DownloadState, type HistoryDownload } from '@/models/content/download_models'
import { files } from '@/platform/files'
import { Platform } from '@/platform/host'
import { showPage, whileHere } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { PhotoLibrary } from '@/platform/photo_library'
import { useAction } from '@/platform/view_state'
import { downloadStatusText, VideoDownloadModelNoti } from '@/provider/video_download_model_noti'
import { FullScreenVideoView } from '@/txplayer/full_screen_video_view'
import { UIState } from '@/txplayer/ui_state'
import { FileTool } from '@/utils/files/file_tool'
import { storageExplanation } from '@/utils/files/storage_texts'
import { G } from '@/utils/g'
import { PermissionTool } from '@/utils/host/permission_tool'
import { Res } from '@/utils/look/res'
import styles from './download_history.module.css'
import { type DownloadHistoryState, followProgress } from './download_history_state'

interface Props {
  state: DownloadHistoryState
  row: HistoryDownload
}

export function DownloadItemView({ state, row }: Props) {
  const action = useAction()
  // The snapshot also writes the live progress into the row, which the lines below then read. It
  // returns a string because React compares snapshots by identity: the row would look unchanged,
  // while "2 40" and "2 41" differ.
  useSyncExternalStore(Provider.of(VideoDownloadModelNoti).addListener, () => {
    const { status, percent } = followProgress(row)
    return `${status} ${percent}`
  })
  const { status = DownloadState.waiting, done, name } = row
  // A completed transfer shows 100 even if the last reported percent was lower.
  const percent = status === DownloadState.completed ? 100 : (row.percent ?? 0)
  const isRunning = status === DownloadState.downloading

  const play = async () => {
    const explanation = Platform.isIOS ? undefined : storageExplanation('照片')
    if (!(await PermissionTool.request('videos', { explanation, refusal: '没有相册权限' }))) return
    const isFound = await whileHere(action.run(() => _play(row), { failure: '视频播放失败' }))
    // Only an explicit false means that the video is missing. An undefined result must not offer a
    // new download.
    if (isFound !== false) return
    const rightOnTap = () => {
      G.pop()
      void state.run(() => state.downloadAgain(row), { failure: '下载失败，请重新尝试下载' })
    }
    G.showCustomDialog({
      contentText: '视频文件已被删除，是否重新下载？',
      rightBtnText: '重新下载',
      rightOnTap,
    })
  }
  return (
    <article className={styles.item}>
      {!!done && <CardTap label={`播放 ${name ?? ''}`} onTap={() => void play()} />}
      <CusImgCacheView
        className={styles.cover}
        url={row.coverPath}
        w={206}
        h={120}
        fit="cover"
        defImagePath={Res.defaultAvatar}
      />
      <div className={styles.texts}>
        <h2 className="clamp">{name}</h2>
        {!done && <progress value={percent} max={100} />}
        <p>{done ? row.getShowSize() : downloadStatusText(status) + (isRunning ? ` ${percent}%` : '')}</p>
      </div>
      {!done && status !== DownloadState.completed && !state.selection.isEditing && (
        <CardButton
          className={styles.change}
          aria-label={isRunning ? '暂停下载' : '继续下载'}
          onTap={() => void state.run(() => state.changeTask(row), { key: row.id, overlay: false })}
        >
          <img src={Res.getPng(isRunning ? 'download_pause' : 'download_resume')} alt="" />
        </CardButton>
      )}
    </article>
  )
}

/** Plays a copy from the phone's library. Answers false when it is no longer there. */
async function _play({ savePath, name }: HistoryDownload): Promise<boolean> {
  // A row without a path can't be looked up, so it is treated like a deleted video.
  if (!savePath) return false
  // A failed lookup becomes an empty string, to keep it apart from undefined, which whileHere
  // gives when the user has moved on.
  const copy = PhotoLibrary.file(savePath).catch(() => '')
  const path = await whileHere(copy)
  if (path === '') return false
  if (path === undefined) {
    // It took a while, and nobody waits for it any more.
    void copy.then(FileTool.deleteFileSafe)
    return true
  }
  const url = await files.objectUrl(path)
  const uiState = UIState.of({ url, videoTitle: name, safeTop: true, showTvButton: false })
  // The player needs both the object URL and the file while it is open, so they are released after
  // the page closes. The page isn't awaited, so the answer comes back as soon as playback has been
  // handed over.
  void showPage(createElement(FullScreenVideoView, { uiState, startPosition: 0 })).then(() => {
    URL.revokeObjectURL(url)
    return files.delete(path)
  })
  return true
}
