/*
 * Draws the page on which a short video gets its description, cover and circle and is published.
 * The view state holds the data and does the work, while this component passes taps and typed text
 * to it and renders what it reports. The text field is the exception: it keeps its own text and
 * only copies it to the state.
 */
import { type CSSProperties, useRef } from 'react'
import { NavBackButton } from '@/components/bars/app_nav_bar'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { Button } from '@/components/buttons/button'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { useTextHeight } from '@/components/forms/use_text_height'
import { Icon } from '@/components/pictures/icons'
import { StretchPreviewView } from '@/components/video/stretch_preview'
import { useKeyboardInset } from '@/platform/keyboard'
import { useViewState } from '@/platform/view_state'
import type { ShortVideoPageRouter } from '@/routes/entity/page_routers'
import { Res } from '@/utils/look/res'
import page from '../short_video_page.module.css'
import styles from './pub_short_video.module.css'
import { PubShortVideoViewState } from './pub_short_video_state'

/**
 * Cuts the fraction off instead of rounding, so 99.9 still shows 99% and 100% appears only when
 * progress has reached it.
 */
function PublishProgressValue({ progress }: { progress: number }) {
  return <span>{Math.trunc(progress)}%</span>
}

export default function PubShortVideoBody(props: { args: ShortVideoPageRouter }) {
  const state = useViewState(PubShortVideoViewState, props)
  const { isPublishing, saveToAlbum } = state
  const field = useRef<HTMLTextAreaElement>(null)
  // Called after each input, as the field starts with a single row and its height has to follow
  // the text.
  const fit = useTextHeight(field)
  // Passed to the style sheet below as a custom property in pixels, so that the layout can react
  // to the keyboard.
  const keyboard = useKeyboardInset()
  useStatusBar('light')
  // Wraps an action so that the text field loses focus before it runs. Opening the cover or circle
  // page or publishing therefore doesn't start with the field still being edited. The result of
  // the action is dropped, so the action has to report its own failures.
  const after = (act: () => unknown) => () => {
    field.current?.blur()
    void act()
  }
  // A press anywhere in the upper view except on the field itself also takes the focus away. While
  // publishing, the preview is shown bare and the publish button is disabled and shows the
  // percentage; the album switch stays tappable, and the state answers it with a toast.
  return (
    <div className={page.page} style={{ '--keyboard': `${keyboard}px` } as CSSProperties}>
      <div
        className={page.view}
        onPointerDown={({ target }) => target !== field.current && field.current?.blur()}
      >
        <StretchPreviewView preview={state.preview} bare={isPublishing} />
        <header className={page.top}>
          <NavBackButton />
        </header>
        <CusIconBtn
          className={styles.cover}
          icon={Res.getPng('icon_camera_cover')}
          iconSize={56}
          arrange="vertical"
          interval={6}
          text="封面"
          onTap={after(() => state.onClickCover())}
        />
        <div className={styles.description}>
          <textarea
            ref={field}
            rows={1}
            placeholder="小视频加上精彩描述..."
            aria-label="描述"
            defaultValue={state.title}
            onInput={({ currentTarget }) => {
              // Written without setState, so typing causes no render from here. The field is
              // uncontrolled and takes the title only as its default value; setting state.title
              // elsewhere would not change the text on screen.
              state.title = currentTarget.value
              fit()
            }}
          />
        </div>
      </div>
      <footer className={styles.panel}>
        <div className={styles.row}>
          <button type="button" className={styles.circle} onClick={after(() => state.selectRelatedCircle())}>
            <Icon name="add" />
            <span className="ellipsis">{state.relCircle?.relatedName || '选择关联'}</span>
          </button>
          <button
            type="button"
            className={styles.album}
            role="switch"
            aria-checked={saveToAlbum}
            onClick={() => state.toggleSaveToAlbum()}
          >
            <i />
            保存到相册
          </button>
        </div>
        <Button
          className={styles.publish}
          size="large"
          wide
          data-costs
          disabled={isPublishing}
          onClick={after(() => state.onClickPublish())}
        >
          {isPublishing ? '正在发布...' : '发布'}
          {isPublishing && <PublishProgressValue progress={state.progress} />}
        </Button>
      </footer>
    </div>
  )
}
