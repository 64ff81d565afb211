/*
 * Shows the guide pictures in a horizontal pager with a dot for each, and a start button on the
 * last. The scroll position leads: clicks and dots only scroll, and the scroll handler rounds the
 * position to a page and reports it to the state, from which the dots and the button are drawn.
 */
import { useRef, useState } from 'react'
import { Button } from '@/components/buttons/button'
import { freePages, turnOnePage } from '@/components/gestures/turn_one_page'
import { useViewState } from '@/platform/view_state'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './guide_page_body.module.css'
import { GUIDE_PAGES, GuidePageViewState, guidePicture } from './guide_page_state'

function Picture({ page }: { page: number }) {
  // Worked out once at mount, so later renders don't undo the fallback to the local picture. The
  // app's version in the query gives each version its own address in the cache, with 0 if it is
  // unknown.
  const [src, setSrc] = useState(
    () => `${guidePicture(page, screen.width, screen.height)}?version=${G.getVersionInt() ?? 0}`,
  )
  // If the local picture fails too, the same value is set again, which changes nothing, so this
  // can't loop.
  return <img src={src} alt={`引导页 ${page}`} onError={() => setSrc(Res.guidePageLocal(page))} />
}

export default function GuidePageBody(props: object) {
  const state = useViewState(GuidePageViewState, props)
  const pager = useRef<HTMLDivElement>(null)
  // In a pager 400 pixels wide, index 2 scrolls to 800. A click on the last page asks for a
  // position past the end, which the browser limits, so the page stays.
  const turnTo = (index: number) => {
    if (!pager.current) return
    freePages(pager.current)
    pager.current.scrollTo({ left: index * pager.current.clientWidth, behavior: 'smooth' })
  }
  return (
    <>
      {/* A mouse can't swipe, so a click turns the page too; the dots do it for the keyboard. */}
      <div
        ref={pager}
        className={styles.pager}
        aria-hidden
        onPointerDown={turnOnePage}
        onClick={() => turnTo(state.index + 1)}
        onScroll={({ currentTarget }) =>
          state.showPage(Math.round(currentTarget.scrollLeft / currentTarget.clientWidth))
        }
      >
        {GUIDE_PAGES.map((page) => (
          <Picture key={page} page={page} />
        ))}
      </div>
      {state.isLastPage && (
        <Button className={styles.start} onClick={() => state.start()}>
          {'开启Korvel之旅>>'}
        </Button>
      )}
      <div className={styles.dots}>
        {GUIDE_PAGES.map((page, index) => (
          <button
            key={page}
            type="button"
            aria-label={`第${page}页`}
            aria-current={index === state.index}
            onClick={() => turnTo(index)}
          />
        ))}
      </div>
    </>
  )
}
