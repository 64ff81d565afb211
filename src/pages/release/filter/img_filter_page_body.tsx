/*
 * Shows the pictures in tabs, each with its own strip of filters, and answers one path per
 * picture. A tap on a filter starts work that the tab hands up through `onWork`, and its result
 * replaces that picture's entry in `results`. Finishing waits for the work and closes with the
 * whole list; cancelling closes with nothing.
 */
import { useState } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { useClose } from '@/platform/route_context'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import styles from './img_filter_page.module.css'
import { type ImgFilterProps, ImgFilterState } from './img_filter_state'

export default function ImgFilterPageView({ args }: { args: string[] }) {
  const close = useClose()
  const [current, setCurrent] = useState(0)
  // A copy, so `args` stays as it was. A picture whose filter is never changed keeps its original
  // path here. Entries are replaced in place without a render, since nothing on the page shows
  // them.
  const [results] = useState(() => [...args])
  // Settled promises may stay in the set, as waiting for them again takes no real time.
  const [works] = useState(() => new Set<Promise<void>>())
  const finish = async () => {
    // `results` is handed over only after this, so a filter still being applied when the button is
    // tapped is included.
    await Promise.all(works)
    close(results)
  }
  return (
    <>
      <AppNavBar
        title={`${current + 1}/${args.length}`}
        brightness="dark"
        bgColor="var(--theme)"
        titleColor="var(--text-inverse)"
        leading={
          <Button look="text" className={styles.cancel} onClick={() => close()}>
            取消
          </Button>
        }
        actions={
          <Button look="text" onClick={() => void finish()}>
            完成
          </Button>
        }
      />
      <CusTabBarV index={current} onChange={setCurrent}>
        {args.map((path, at) => (
          <ImgFilterView
            key={at}
            path={path}
            onWork={(work) => works.add(work)}
            onChanged={(result) => {
              // Written by index, so the order of the pictures holds even if the third is done
              // before the first.
              results[at] = result
            }}
          />
        ))}
      </CusTabBarV>
    </>
  )
}

type Props = ImgFilterProps & { onWork: (work: Promise<void>) => void }

/**
 * `onWork` is taken out here and the other props go to the state, which knows nothing of the
 * page's waiting.
 */
function ImgFilterView({ onWork, ...props }: Props) {
  // Each tab has a state of its own, so choosing a filter for one picture leaves the others alone.
  const state = useViewState(ImgFilterState, props)
  return (
    <>
      <CusImgCacheView
        key={state.shownPath}
        className={styles.preview}
        url={state.shownPath}
        fit="contain"
        defBgColor="transparent"
        alt="预览"
        customPlaceholder={<span className={styles.waiting}>加载中...</span>}
      />
      <div className={styles.strip} role="radiogroup" aria-label="滤镜">
        {state.filterList.length === 0 && <p className={styles.waiting}>处理中...</p>}
        {state.filterList.map(({ pname, previewImg }, at) => (
          // biome-ignore lint/a11y/useSemanticElements: a button keeps the strip's drags and taps apart
          <button
            key={pname}
            type="button"
            role="radio"
            aria-checked={at === state.selectIndex}
            onClick={() => onWork(state.select(at))}
          >
            {pname}
            <img src={previewImg} alt="" />
            {at === state.selectIndex && (
              <img className={styles.mark} src={Res.png('icon_select_filter')} alt="" />
            )}
          </button>
        ))}
      </div>
    </>
  )
}
