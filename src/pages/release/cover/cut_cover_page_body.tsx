/*
 * Lays out the cover page: the chosen frame, the strip to choose from and the two buttons. The
 * strip reports a path to the state, which changes `shownPaths` and so the large picture.
 * Cancelling closes with no value, whereas saving leaves the closing to the state, which passes
 * the cover's path.
 */
import { useStatusBar } from '@/components/bars/use_status_bar'
import { Button } from '@/components/buttons/button'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { useClose } from '@/platform/route_context'
import { useViewState } from '@/platform/view_state'
import { CutCoverControlWidget } from './cut_cover_control'
import styles from './cut_cover_page.module.css'
import { CutCoverPageViewState, type CutCoverProps } from './cut_cover_state'

/**
 * Covers are keyed by path, so the one that becomes the previous cover keeps its loaded element. A
 * ratio that is absent or 0 falls back to 1.
 */
export default function CutCoverPageBody(props: CutCoverProps) {
  // Frames still being made are aborted when this state goes with the page.
  const state = useViewState(CutCoverPageViewState, props)
  const close = useClose()
  useStatusBar('light')
  return (
    <div className={styles.page}>
      <div className={styles.stage}>
        {state.shownPaths.map((path) => (
          <CusImgCacheView
            key={path}
            className={styles.cover}
            url={path}
            fit="contain"
            isPlaceholder={false}
            alt={path === state.coverPath ? '封面' : ''}
          />
        ))}
        <CutCoverControlWidget
          widthHeightRatio={props.args.widthHeightRatio || 1}
          frames={state.frames}
          onChanged={(path) => state.onCutSecondChange(path)}
        />
      </div>
      <footer className={styles.bar}>
        <Button look="text" onClick={() => close()}>
          取消
        </Button>
        <Button className={styles.save} onClick={() => state.save()}>
          保存
        </Button>
      </footer>
    </div>
  )
}
