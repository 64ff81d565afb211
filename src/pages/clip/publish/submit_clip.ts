import { SportType } from '@/common/sport_type'
import { OnlineVideoModel } from '@/models/content/media_models'
import { PubArticleModel, PublishMatchVideoModel } from '@/models/content/publish_models'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { files } from '@/platform/files'
import { errorText, ReadableError } from '@/platform/readable_error'
import type { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import type { VideoEditPageRouter } from '@/routes/entity/match_routers'
import { type UploadedVideo, uploadVideo, videoBlock } from '@/service/video_upload'
import { DownloadTool } from '@/utils/files/download_tool'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { PermissionTool } from '@/utils/host/permission_tool'
import { VideoTool } from '@/utils/media/video_tool'
import { authUrl } from '../auth_url'
import type { AudioSelectDataModel } from './audio_select_state'
import { type TagModel, tagString } from './clip_tags'

const SHORT_VIDEO = 2

export interface ClipForm {
  title: string
  toMatch: boolean
  toFansCircle: boolean
  eventTags: TagModel[]
  playerTags: TagModel[]
  teamId?: number
  audioSelect: AudioSelectDataModel
}

interface Clip {
  title: string
  videoPath: string
  coverPath: string
}

async function _cut(args: VideoEditPageRouter, { audio, audioVolume, videoVolume }: AudioSelectDataModel) {
  const { match, playUrl = '', startSecond = 0, endSecond = 0 } = args
  const url = await authUrl(playUrl, match)
  const clip = OnlineVideoModel.of({
    url,
    startTime: startSecond,
    endTime: endSecond - startSecond,
    isSourceBgm: true,
  })
  const path = `${FileTool.videoCachePath}cut_${Date.now()}.mp4`
  const music = audio?.url ? await authUrl(audio.url, match) : undefined
  const cutting = VideoTool.cutVideoShortOnline([clip], undefined, path, music, audioVolume, videoVolume)
  if (!(await cutting.catch(console.warn))) throw new ReadableError('视频剪辑失败')
  return path
}

async function _grabCover(videoPath: string): Promise<string> {
  const [cover] = await VideoTool.generalPic(videoPath, 1).catch(() => [])
  if (!cover) throw new ReadableError('视频封面生成失败')
  if (!(await files.exists(videoPath)) || !(await files.exists(cover))) throw new ReadableError('文件不存在')
  return cover
}

/** Uploads the clip for one target and posts it there. Tells how it went. */
async function _publish(clip: Clip, target: string, post: (video: UploadedVideo) => Promise<Reply>) {
  try {
    const video = await uploadVideo(clip)
    const { ok } = await post(video).catch(() => ({ ok: false }))
    G.toast(`发布到${target}${ok ? '成功' : '失败'}`)
    return ok
  } catch (error) {
    G.toast(errorText(error))
    return false
  }
}

const _relatedType = ({ sportType }: Partial<MatDetailModel>) =>
  sportType === SportType.football || sportType === SportType.basketball ? sportType : undefined

/** Answers where the clip has been published. Nothing in the form is changed, so it can be sent again. */
export async function submitClip(
  args: VideoEditPageRouter,
  form: ClipForm,
): Promise<{ onMatch: boolean; inCircle: boolean } | undefined> {
  const { title, toMatch, toFansCircle, teamId, playerTags } = form
  const tag = tagString(form.eventTags)
  if (!title) return void G.toast('标题不能为空')
  if (!toFansCircle && !toMatch) return void G.toast('请选择同步到比赛或球迷圈')
  if (!tag) return void G.toast('事件不能为空')

  let clip: Clip
  try {
    const videoPath = await _cut(args, form.audioSelect)
    clip = { title, videoPath, coverPath: await _grabCover(videoPath) }
  } catch (error) {
    console.warn(error)
    return void G.toast(errorText(error))
  }
  const { videoPath, coverPath } = clip
  if (await PermissionTool.request('videos')) {
    await DownloadTool.movePathToAlbum(videoPath, { delOrigin: false }).catch(console.warn)
  }
  const info = await VideoTool.getMediaInfp(videoPath)
  const { matchID, sportType, competitionID } = args.match ?? {}
  const { minePublish } = new RequestTool()

  const postArticle = async (video: UploadedVideo) => {
    const size = String(Math.round((await files.size(coverPath)) / 1024))
    const article = PubArticleModel.of({
      title,
      content: [videoBlock(video, info, { size, videoDesc: title })],
      ArticleType: SHORT_VIDEO,
      TitleImg: video.cover,
      SportType: sportType,
      RelatedType: _relatedType(args.match ?? {}),
      RelatedTypeID: matchID?.toString(),
      Tags: [tag, tagString(playerTags)].filter(Boolean).join(','),
      videoId: video.videoId,
    })
    return minePublish.publishArticle(article)
  }
  const postHighlight = async (video: UploadedVideo) => {
    const cover = await createImageBitmap(await files.read(coverPath))
    const highlight = PublishMatchVideoModel.of({
      title,
      tag,
      sportType,
      competitionId: competitionID,
      matchId: matchID,
      teamId,
      playerIds: playerTags.flatMap(({ isCheck, id }) => (isCheck && id !== undefined ? id : [])),
      url: video.videoURL,
      cover: video.cover,
      time: info.duration,
      size: String(info.size ?? 0),
      width: cover.width,
      height: cover.height,
      videoWidth: info.width,
      videoHeight: info.height,
      videoId: video.videoId,
    })
    cover.close()
    return minePublish.publishMatchVideo(highlight)
  }
  const inCircle = toFansCircle && (await _publish(clip, '球迷圈', postArticle))
  const onMatch = toMatch && (await _publish(clip, '比赛', postHighlight))
  return { onMatch, inCircle }
}
