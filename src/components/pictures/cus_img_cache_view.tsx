import { type CSSProperties, type ReactNode, type SyntheticEvent, useEffect, useState } from 'react'
import { ExtensionImgCacheType, ImgCacheType } from '@/common/img_cache_type'
import { cx } from '@/platform/class_names'
import { files } from '@/platform/files'
import { useProvider } from '@/platform/notifier'
import { CachedImageEtagChangeNotifier } from '@/provider/cached_image_etag_change_notifier'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import { ImgUrlProcessTool } from '@/utils/media/img_url_process_tool'
import { SportTool } from '@/utils/sport/sport_tool'
import { StringTool } from '@/utils/text/string_tool'
import styles from './cus_img_cache_view.module.css'
import { IMAGE_LOOKS } from './cus_img_looks'

type Fit = CSSProperties['objectFit']

/** Sizes are design units; `Infinity` fills the parent. A `className` can size and round it as well. */
export interface CusImgCacheProps {
  /** A web address, the path of one of the app's files, or a picture of `Res`. */
  url?: string
  imageType?: ImgCacheType
  w?: number
  h?: number
  fit?: Fit
  className?: string
  /** What the picture shows, where no text beside it says so. */
  alt?: string
  /** Stands in while loading and after a failure. */
  defImagePath?: string
  defW?: number
  defH?: number
  defFit?: Fit
  defBgColor?: string
  /** One radius, or four from the top left corner. */
  borderRadius?: number | number[]
  borderWidth?: number
  borderColor?: string
  borderShape?: 'circle' | 'rectangle'
  isHome?: boolean
  sportType?: number
  isShowGif?: boolean
  isLocalFile?: boolean
  /** Local files only: false shows nothing while the file is read. */
  isPlaceholder?: boolean
  customPlaceholder?: ReactNode
  customErrorWidget?: ReactNode
}

const SEEN_LIMIT = 1000
/** Addresses that have loaded before: rows that scroll back in show them without a placeholder's flash. */
const _seen = new Set<string>()

const _store = () => import('@/service/image_store')

/** Offline in a browser, even a default picture can fail. */
function _hide({ currentTarget }: SyntheticEvent<HTMLElement>): void {
  currentTarget.style.visibility = 'hidden'
}

function _defaultPicture({ imageType, isHome, sportType, defImagePath }: CusImgCacheProps, failed: boolean) {
  const kind = imageType && IMAGE_LOOKS[imageType].stand
  if (kind === 'side') return Res.png(isHome ? 'default_home_team' : 'default_away_team')
  if (kind === 'sport') return SportTool.getTeamLogo(sportType)
  if (failed && imageType === ImgCacheType.competitionLogo) return Res.png('default_competition_logo')
  return defImagePath ?? Res.noData
}

function _loadUrl(url: string, { imageType, isShowGif }: CusImgCacheProps): string {
  const style = ExtensionImgCacheType.name(imageType)
  return imageType && IMAGE_LOOKS[imageType].cut
    ? ImgUrlProcessTool.imageProcessCut(url, style, isShowGif)
    : ImgUrlProcessTool.imageProcess(url, style, isShowGif)
}

/** The one picture view of the app. It shows the picture or a default one, never a broken one. */
export function CusImgCacheView(props: CusImgCacheProps) {
  const { url = '', imageType, borderRadius, borderWidth } = props
  const { replacements } = useProvider(CachedImageEtagChangeNotifier)
  const frame = imageType && IMAGE_LOOKS[imageType].frame
  const isWeb = !props.isLocalFile && StringTool.isWebUrl(url)
  const loadUrl = isWeb ? _loadUrl(url, props) : url
  const replacement = replacements.get(loadUrl)
  const isOval = frame === 'oval' || props.borderShape === 'circle'
  return (
    <span
      className={cx(styles.box, isOval ? styles.oval : frame && styles[frame], props.className)}
      style={{
        width: StyleUtil.css(props.w),
        height: StyleUtil.css(props.h),
        background: props.defBgColor,
        borderRadius: isOval ? undefined : [borderRadius].flat().map(StyleUtil.css).join(' '),
        border: borderWidth
          ? `${StyleUtil.css(borderWidth)} solid ${props.borderColor ?? '#0000'}`
          : undefined,
      }}
    >
      <Picture key={replacement ?? loadUrl} {...props} {...{ url, loadUrl, replacement, isWeb }} />
    </span>
  )
}

type PictureProps = CusImgCacheProps & { url: string; loadUrl: string; replacement?: string; isWeb: boolean }

function Picture({ url, loadUrl, replacement, isWeb, ...props }: PictureProps) {
  const isFile = [files.temporaryDir, files.documentsDir].some((folder) => url.startsWith(`${folder}/`))
  const isPreview = isWeb && !replacement && props.imageType === ImgCacheType.picturePreview
  // The browser loads by address. A file, a download with progress and a kept copy come as blobs.
  const [source, setSource] = useState<'address' | 'file' | 'download' | 'copy'>(
    isFile ? 'file' : isPreview && !_seen.has(loadUrl) ? 'download' : 'address',
  )
  const [phase, setPhase] = useState<'loading' | 'shown' | 'failed'>(
    !url ? 'failed' : _seen.has(loadUrl) ? 'shown' : 'loading',
  )
  const [blobUrl, setBlobUrl] = useState<string>()
  const [progress, setProgress] = useState<number>()

  useEffect(() => {
    if (source === 'address') return
    const stop = new AbortController()
    let made = ''
    const read = async () => {
      if (source === 'file') return files.read(loadUrl)
      const { download, keptCopy } = await _store()
      return source === 'copy' ? keptCopy(loadUrl) : download(loadUrl, setProgress, stop.signal)
    }
    read().then(
      (blob) => {
        if (stop.signal.aborted) return
        made = URL.createObjectURL(blob)
        setBlobUrl(made)
      },
      // A host that refuses scripts still serves an <img>.
      () => (source === 'download' ? setSource('address') : setPhase('failed')),
    )
    return () => {
      stop.abort()
      URL.revokeObjectURL(made)
    }
  }, [source, loadUrl])

  useEffect(() => {
    if (!isWeb || phase !== 'shown' || source === 'copy') return
    const stop = new AbortController()
    _store().then(
      (store) => store.checkWhenIdle(url, loadUrl, stop.signal),
      () => {},
    )
    return () => stop.abort()
  }, [isWeb, phase, source, url, loadUrl])

  const onLoad = () => {
    if (_seen.size >= SEEN_LIMIT) _seen.clear()
    if (source === 'address') _seen.add(loadUrl)
    setPhase('shown')
  }
  const onError = () => {
    const mayHaveCopy = isWeb && source === 'address'
    _seen.delete(loadUrl)
    setPhase(mayHaveCopy ? 'loading' : 'failed')
    if (mayHaveCopy) setSource('copy')
  }

  const standIn = (failed: boolean) => {
    const custom = failed ? props.customErrorWidget : props.customPlaceholder
    const path = _defaultPicture(props, failed)
    if (custom !== undefined || !path) return custom
    const size = {
      width: StyleUtil.css(props.defW),
      height: StyleUtil.css(props.defH),
      objectFit: props.defFit,
    }
    return <img key={path} className={styles.standIn} src={path} alt="" style={size} onError={_hide} />
  }

  if (phase === 'failed') return standIn(true)
  const src = source === 'address' ? (replacement ?? loadUrl) : blobUrl
  const isWaiting = phase === 'loading' && (isWeb || props.isPlaceholder !== false)
  return (
    <>
      {src && (
        <img
          className={styles.picture}
          src={src}
          alt={props.alt ?? ''}
          style={{ objectFit: props.fit }}
          data-loading={phase === 'loading' || undefined}
          data-stand-in={_defaultPicture(props, true)}
          onLoad={onLoad}
          onError={onError}
        />
      )}
      {isWaiting && (progress === undefined ? standIn(false) : <ProgressRing fraction={progress} />)}
    </>
  )
}

function ProgressRing({ fraction }: { fraction: number }) {
  const percent = Math.round(fraction * 100)
  return (
    <span
      className={styles.ring}
      role="progressbar"
      aria-valuenow={percent}
      style={{ '--filled': `${percent}%` } as CSSProperties}
    >
      {percent}%
    </span>
  )
}
