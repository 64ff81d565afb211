/*
 * Draws what stands where content is missing: a picture, a message and sometimes a button. The
 * views for missing data and errors are thin presets over CusDefDisplayView, which owns the
 * layout, the sizes in design units and the retry button. Most presets put their defaults before
 * the spread props, so a caller's value wins. The loading views at the end bypass it and draw only
 * an indicator.
 */
import type { CSSProperties, ReactNode } from 'react'
import { AppNavBar, NavBackButton } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { LoadingIndicator, Spinner } from '@/platform/overlay_view'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './empty_views.module.css'

interface FrameProps {
  /** In design units. Without it the view fills what its parent leaves. */
  height?: number
  margin?: CSSProperties['margin']
  borderRadius?: CSSProperties['borderRadius']
  bgColor?: string
}

interface RetryProps {
  showButton?: boolean
  onTap?: () => void
}

interface BodyProps extends FrameProps, RetryProps {
  image: string
  message: string
  imageWidth?: number
  imageHeight?: number
  children?: ReactNode
}

/**
 * The retry button shows only with showButton and is disabled without onTap, so a caller that
 * forgets the handler gets a visible but dead button. Children come after it.
 */
export function CusDefDisplayView({ imageWidth, imageHeight = 160, height, onTap, ...props }: BodyProps) {
  // A height of 0 is falsy and counts as no height, so the view then fills its parent. A real
  // height also switches off flex growth and the minimum height, which could otherwise override
  // it.
  const frame = {
    ...(height && { height: StyleUtil.w(height), minHeight: 0, flex: 'none' }),
    margin: props.margin,
    borderRadius: props.borderRadius,
    background: props.bgColor,
  }
  // Without imageWidth no inline width is set, and only the height is fixed here.
  const picture = { width: imageWidth && StyleUtil.w(imageWidth), height: StyleUtil.w(imageHeight) }
  return (
    <div className={styles.frame} style={frame}>
      <img src={props.image} alt="" style={picture} />
      <p>{props.message}</p>
      {props.showButton && (
        <Button look="plain" className={styles.retry} disabled={!onTap} onClick={() => onTap?.()}>
          点击刷新
        </Button>
      )}
      {props.children}
    </div>
  )
}

export function CusNoDataView(
  props: FrameProps & RetryProps & Pick<BodyProps, 'imageWidth' | 'imageHeight'>,
) {
  // Props that are passed as undefined override as well: bgColor={undefined} removes the white.
  return <CusDefDisplayView image={Res.noData} message="暂无数据" bgColor="#fff" {...props} />
}

/**
 * showBack is taken out of the props because the frame doesn't know it; the back button goes in as
 * a child.
 */
export function CusLoadErrorView({ showBack, ...props }: FrameProps & RetryProps & { showBack?: boolean }) {
  return (
    <CusDefDisplayView image={Res.loadError} message="页面加载错误" {...props}>
      {showBack && (
        <div className={styles.back}>
          <NavBackButton />
        </div>
      )}
    </CusDefDisplayView>
  )
}

export function CusNoNetView(props: FrameProps & { onTap: () => void }) {
  return <CusDefDisplayView image={Res.noNetwork} message="你家的网络不给力呀" showButton {...props} />
}

export function CusNoSearchView(props: FrameProps) {
  return <CusDefDisplayView image={Res.noSearch} message="暂无搜索结果" bgColor="#fff" {...props} />
}

export function CusNoSquadView({ sportType = -1, ...props }: FrameProps & { sportType?: number }) {
  // 0 picks football and 1 basketball. The default of -1, like any other number outside the list,
  // finds nothing and falls back to the general picture.
  const image = [Res.noSquadFootball, Res.noSquadBasketball][sportType] ?? Res.noData
  return (
    <CusDefDisplayView
      image={image}
      imageHeight={140}
      message="暂无阵容数据"
      bgColor="#fff"
      borderRadius={0}
      {...props}
    />
  )
}

export function CusNoMatchInfoView(props: FrameProps & { onTap?: () => void }) {
  return <CusDefDisplayView image={Res.noMatchInfo} message="比赛，暂无内容" showButton {...props} />
}

/**
 * The button is a child because it has its own label and look; passing showButton on would add the
 * refresh button too. Without onTap it stays enabled and a tap does nothing.
 */
export function CusNoConcernView({ showButton, onTap }: RetryProps) {
  return (
    <CusDefDisplayView image={Res.noConcern} message="亲~您还未关注任何比赛哦">
      {showButton && (
        <Button className={styles.follow} onClick={() => onTap?.()}>
          去关注
        </Button>
      )}
    </CusDefDisplayView>
  )
}

/** The loading overlay of a first load. It stands in the content's place, and so comes and goes with it. */
export function CusLoadingView() {
  return (
    <div className={styles.frame} aria-busy>
      <LoadingIndicator />
    </div>
  )
}

/** For a page whose own bar is part of a header that comes with the record. */
export function LoadingPage() {
  return (
    <>
      <AppNavBar />
      <CusLoadingView />
    </>
  )
}

export function CusProgressView() {
  return (
    <div className={styles.progress}>
      <Spinner />
    </div>
  )
}
