import { useEffect, useState } from 'react'
import { cx } from '@/platform/class_names'
import { files } from '@/platform/files'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import { SportTool } from '@/utils/sport/sport_tool'
import { type CusImgCacheProps, CusImgCacheView } from './cus_img_cache_view'
import styles from './def_images.module.css'
import { usePictureRetry } from './picture_retry'

/** Sizes are design units; without them the picture fills its parent. */
interface Props {
  url?: string
  width?: number
  height?: number
  className?: string
}

function Thumbnail({ url = '', width = Infinity, height = Infinity, ...look }: Props & CusImgCacheProps) {
  const suffix = `${url.includes('?') ? '&' : '?'}x-oss-process=style/t_200_200`
  return <CusImgCacheView url={/^https?:/i.test(url) ? url + suffix : url} w={width} h={height} {...look} />
}

export function CusDefCircleImgView(props: Props) {
  return <Thumbnail {...props} borderShape="circle" defImagePath={Res.defaultAvatar} defFit="cover" />
}

export function CusDefContainerImgView({
  bgColor = '#D2D2D2',
  ...props
}: Props & { fit?: CusImgCacheProps['fit']; bgColor?: string }) {
  const look = { defImagePath: Res.homeDefaultImg, defBgColor: bgColor, borderRadius: 16 }
  return <Thumbnail {...props} {...look} defFit="cover" />
}

export function CusDefTeamLogoView({ sportType, ...props }: Props & { sportType?: number }) {
  const logo = SportTool.getTeamLogo(sportType)
  return <Thumbnail {...props} borderShape="circle" defImagePath={logo} defFit="cover" />
}

/** Loads the address as it is, past the app's picture cache. */
export function CusCircleAvatarView({
  url,
  fallback = Res.defaultAvatar,
  ...props
}: Props & { fallback?: string }) {
  // Holds the address that failed, not a flag, so a new `url` is tried at once while the failed
  // one shows the fallback.
  const [failedUrl, setFailedUrl] = useState<string>()
  usePictureRetry(failedUrl !== undefined, () => setFailedUrl(undefined))
  return (
    <img
      className={cx(styles.avatar, props.className)}
      style={{ width: StyleUtil.css(props.width), height: StyleUtil.css(props.height) }}
      src={url && url !== failedUrl ? url : fallback}
      alt=""
      onError={() => setFailedUrl(url)}
    />
  )
}

/** One of the app's files. Each draw looks whether it has been rewritten in place, as a new crop is. */
export function CusFileImg({ path, ...look }: Omit<CusImgCacheProps, 'url'> & { path: string }) {
  const [version, setVersion] = useState<string>()
  // Without a dependency list this runs after each render. It doesn't loop, because setting an
  // equal string leaves the state as it is.
  useEffect(() => {
    // Cleared before the next run and on unmount, so a late listing can't overwrite a newer one.
    let isCurrent = true
    files
      .list(path)
      .then(([file]) => isCurrent && setVersion(`${file?.size} ${file?.modified}`), console.warn)
    return () => {
      isCurrent = false
    }
  })
  // The path stays the same after a rewrite, so only a changed key makes the view start afresh.
  return <CusImgCacheView key={version} url={path} isLocalFile isPlaceholder={false} {...look} />
}
