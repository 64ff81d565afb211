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
import { usePictureRetry } from './picture_retry'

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

/** A picture that takes longer than this is worth a download that can tell its progress. */
const SLOW_MS = 500
const RING_SIZE = 180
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
  const [attempt, setAttempt] = useState(0)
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
      <Picture
        key={`${attempt} ${replacement ?? loadUrl}`}
        {...props}
        {...{ url, loadUrl, replacement, isWeb }}
        onRetry={() => setAttempt(attempt + 1)}
      />
    </span>
  )
}

type PictureProps = CusImgCacheProps & {
  url: string
  loadUrl: string
  replacement?: string
  isWeb: boolean
  onRetry: () => void
}

function Picture({ url, loadUrl, replacement, isWeb, onRetry, ...props }: PictureProps) {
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
  usePictureRetry(isWeb && phase === 'failed', onRetry)

  const hasRing = !props.imageType || IMAGE_LOOKS[props.imageType].ring
  const mayTurnSlow = hasRing && isWeb && !replacement && !isPreview && phase === 'loading'
  useEffect(() => {
    if (!mayTurnSlow) return
    const timer = setTimeout(() => setSource((now) => (now === 'address' ? 'download' : now)), SLOW_MS)
    return () => clearTimeout(timer)
  }, [mayTurnSlow])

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
      () => {
        if (stop.signal.aborted) return
        setProgress(undefined)
        // A host that refuses scripts still serves an <img>.
        if (source === 'download') setSource('address')
        else setPhase('failed')
      },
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

  // The browser's own attempt goes on until the download that would replace it has got somewhere.
  const isRacing = source === 'download' && !isPreview && progress === undefined && !blobUrl
  const isByAddress = source === 'address' || isRacing
  const onLoad = () => {
    if (isRacing) setSource('address')
    if (_seen.size >= SEEN_LIMIT) _seen.clear()
    if (isByAddress) _seen.add(loadUrl)
    setPhase('shown')
  }
  const onError = () => {
    const mayHaveCopy = isWeb && isByAddress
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
  const src = isByAddress ? (replacement ?? loadUrl) : blobUrl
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
      {isWaiting &&
        (progress === undefined ? standIn(false) : <ProgressRing fraction={progress} width={props.w} />)}
    </>
  )
}

function ProgressRing({ fraction, width = RING_SIZE }: { fraction: number; width?: number }) {
  const percent = Math.round(fraction * 100)
  return (
    <span
      className={cx(styles.ring, width < RING_SIZE && styles.small)}
      role="progressbar"
      aria-valuenow={percent}
      style={{ '--filled': `${percent}%` } as CSSProperties}
    >
      {percent}%
    </span>
  )
}
