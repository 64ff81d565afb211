/*
 * Cuts a clip out of a replay and publishes it to the fans' circle, to the match, or to both. The
 * cut and its cover are made once and shared, while each target has its own upload and post. The
 * targets run one after the other, and a failure of the first does not stop the second. Between
 * the slow steps the code looks at `page.mounted`, so that leaving stops whatever has not begun.
 */
import { SportType } from '@/common/sport_type'
import { type CusMidea, OnlineVideoModel } from '@/models/content/media_models'
import { PubArticleModel, PublishMatchVideoModel } from '@/models/content/publish_models'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { files } from '@/platform/files'
import { errorText, ReadableError, UnsureError } from '@/platform/readable_error'
import type { ViewState } from '@/platform/view_state'
import { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import type { VideoEditPageRouter } from '@/routes/entity/match_routers'
import { publishOnce } from '@/service/finish_publishing'
import { sendOnce } from '@/service/send_once'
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
const HIGHLIGHTS = 0

export interface ClipForm {
  title: string
  toMatch: boolean
  toFansCircle: boolean
  eventTags: TagModel[]
  playerTags: TagModel[]
  teamID?: number
  audioSelect: AudioSelectDataModel
}

interface Clip {
  title: string
  videoPath: string
  coverPath: string
  info: CusMidea
}

type Page = Pick<ViewState, 'mounted'>
type Post = () => Promise<Reply>

/**
 * `prepare` does the slow work and yields a function that posts, or nothing if the user has left.
 * Keeping it apart from `send` lets the once-only services decide when each of them runs.
 */
interface Steps {
  prepare: () => Promise<Post | undefined>
  send: (post: Post) => Promise<Reply>
}

async function _cut(args: VideoEditPageRouter, { audio, audioVolume, videoVolume }: AudioSelectDataModel) {
  const { match, playUrl = '', startSecond = 0, endSecond = 0 } = args
  const url = await authUrl(playUrl, match)
  // With `startSecond` 10 and `endSecond` 25, `startTime` is 10 and `endTime` is 15, the length of
  // the stretch.
  const clip = OnlineVideoModel.of({
    url,
    startTime: startSecond,
    endTime: endSecond - startSecond,
    isSourceBgm: true,
  })
  // The time in the name keeps a later attempt from writing over an earlier cut.
  const path = `${FileTool.videoCachePath}cut_${Date.now()}.mp4`
  const music = audio?.url ? await authUrl(audio.url, match) : undefined
  const cutting = VideoTool.cutVideoShortOnline([clip], undefined, path, music, audioVolume, videoVolume)
  // The catch turns a rejection into `undefined`, so an error and an answer of `false` end in the
  // same readable message.
  if (!(await cutting.catch(console.warn))) throw new ReadableError('视频剪辑失败')
  return path
}

async function _grabCover(videoPath: string): Promise<string> {
  const [cover] = await VideoTool.generalPic(videoPath, 1).catch(() => [])
  if (!cover) throw new ReadableError('视频封面生成失败')
  if (!(await files.exists(videoPath)) || !(await files.exists(cover))) throw new ReadableError('文件不存在')
  return cover
}

/** Cuts it out of the replay, with a copy for the album. Answers nothing when the user has left meanwhile. */
async function _make(
  page: Page,
  args: VideoEditPageRouter,
  { title, audioSelect }: ClipForm,
): Promise<Clip | undefined> {
  const videoPath = await _cut(args, audioSelect)
  const coverPath = await _grabCover(videoPath)
  // Looked at before the permission is requested, so nobody is asked on behalf of a page already
  // left.
  if (!page.mounted) return undefined
  if (await PermissionTool.request('videos')) {
    // The original must stay, since it is uploaded afterwards. A failed copy is only logged and
    // does not stop the publishing.
    await DownloadTool.movePathToAlbum(videoPath, { delOrigin: false }).catch(console.warn)
  }
  return { title, videoPath, coverPath, info: await VideoTool.getMediaInfp(videoPath) }
}

/** A post that is known to have failed. */
function _refusal(error: unknown): Reply {
  // An unsure error must pass through: turned into a failed reply, it would be told as a failure
  // although the post may have arrived.
  if (error instanceof UnsureError) throw error
  return new Reply()
}

const _relatedType = ({ sportType }: Partial<MatDetailModel>) =>
  sportType === SportType.football || sportType === SportType.basketball ? sportType : undefined

/**
 * Answers whether the clip has been published anywhere. Nothing in the form is changed, so it can be sent again.
 * Whoever leaves the page publishes it nowhere else.
 */
export async function submitClip(
  page: Page,
  args: VideoEditPageRouter,
  form: ClipForm,
): Promise<boolean | undefined> {
  const { title, toMatch, toFansCircle, teamID, playerTags } = form
  const tag = tagString(form.eventTags)
  // These checks come before any cutting. `void` makes the answer `undefined`, which callers treat
  // as not published.
  if (!title) return void G.toast('标题不能为空')
  if (!toFansCircle && !toMatch) return void G.toast('请选择同步到比赛或球迷圈')
  if (!tag) return void G.toast('事件不能为空')

  const { startSecond, endSecond } = args
  const { matchID, sportType, competitionID } = args.match ?? {}
  const { match, minePublish } = new RequestTool()
  // Set by whichever target prepares first. The second awaits the same promise, so it gets the
  // same clip, or the same error.
  let making: Promise<Clip | undefined> | undefined
  let highlightUrl: string | undefined
  // A set tells equal outcomes once: if the cut fails for both targets, its message appears a
  // single time.
  const outcomes = new Set<string>()
  /** What came of the first target may have been told long before the second has its upload. */
  const tell = (outcome: string) => G.toast([...outcomes.add(outcome)].join('\n'))

  /** Every target gets an upload of its own. Tells how it went. */
  const publish = async (
    target: string,
    describe: (clip: Clip, video: UploadedVideo) => Promise<Post>,
    once: (steps: Steps) => Promise<Reply | undefined>,
  ) => {
    // `page.mounted` is read before the upload and again after it, because the user can leave
    // during either wait. Without a clip or an upload there is no post.
    const prepare = async () => {
      making ??= _make(page, args, form)
      const clip = await making
      const video = clip && page.mounted && (await uploadVideo(clip))
      return video && page.mounted ? describe(clip, video) : undefined
    }
    try {
      // The catch sits on the post alone, so errors from preparing keep their own messages and
      // reach the catch below.
      const reply = await once({ prepare, send: (post) => post().catch(_refusal) })
      if (reply) tell(`发布到${target}${reply.ok ? '成功' : '失败'}`)
      return reply?.ok === true
    } catch (error) {
      console.warn(error)
      // Ordinary errors are kept from a user who has left, but an uncertain outcome is told even
      // then.
      if (page.mounted || error instanceof UnsureError) tell(errorText(error))
      return false
    }
  }
  const article = async ({ info, coverPath }: Clip, video: UploadedVideo) => {
    // The size is in whole kilobytes, as text: 2048 bytes give '2'.
    const size = String(Math.round((await files.size(coverPath)) / 1024))
    const post = PubArticleModel.of({
      title,
      content: [videoBlock(video, info, { size, videoDesc: title })],
      articleType: SHORT_VIDEO,
      titleImg: video.cover,
      sportType,
      relatedType: _relatedType(args.match ?? {}),
      relatedTypeID: matchID?.toString(),
      tags: [tag, tagString(playerTags)].filter(Boolean).join(','),
      videoID: video.videoID,
    })
    return () => minePublish.publishArticle(post)
  }
  const highlight = async ({ info, coverPath }: Clip, video: UploadedVideo) => {
    // Noted before the post is sent, so that `find` can recognise this upload in the match's list.
    highlightUrl = video.videoURL
    // Decoded only to learn the width and height; `close` below frees the picture's memory.
    const cover = await createImageBitmap(await files.read(coverPath))
    const post = PublishMatchVideoModel.of({
      title,
      tag,
      sportType,
      competitionID,
      matchID,
      teamID,
      playerIDs: playerTags.flatMap(({ isCheck, id }) => (isCheck && id !== undefined ? id : [])),
      url: video.videoURL,
      cover: video.cover,
      time: info.duration,
      size: String(info.size ?? 0),
      width: cover.width,
      height: cover.height,
      videoWidth: info.width,
      videoHeight: info.height,
      videoID: video.videoID,
    })
    cover.close()
    return () => minePublish.publishMatchVideo(post)
  }
  // Compares with the upload of this call only. Before `highlight` has run there is no address, so
  // nothing can match. A missing clip is thrown as an error instead of being answered as a failed
  // reply.
  const find = async () => {
    const highlights = await match.getMatchVideo({ matchID, sportType, videoType: HIGHLIGHTS })
    if (highlights?.some(({ playUrl }) => playUrl && playUrl === highlightUrl)) return Reply.done
    throw new Error('it may have been uploaded before')
  }
  // Identifies the stretch for both targets. In the `deed` text the array is joined by commas:
  // match 7 from second 10 to 25 reads 'clip 7,10,25'.
  const stretch = [matchID, startSecond, endSecond]
  const inCircle =
    toFansCircle &&
    (await publish('球迷圈', article, (steps) => publishOnce(page, title, [stretch, tag, playerTags], steps)))
  // The circle's publishing may have taken long, so `page.mounted` is read again before the match
  // begins.
  const onMatch =
    toMatch &&
    page.mounted &&
    (await publish('比赛', highlight, (steps) => sendOnce({ deed: `clip ${stretch}`, find, ...steps })))
  // One success is enough, even when the other target failed.
  return onMatch || inCircle
}
