/*
 * Lays out the publishing page for articles, albums, posts and topics. A single `PubViewState`
 * holds the fields, pictures and blocks; the bar, the form and the footer read from it and call
 * back into it. The type decides the title and which inputs the form shows. While the state is
 * running, the form and the footer are inert, and upload progress lies over the page.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { PubGridView } from '@/components/forms/pub_grid_view'
import { UploadProgress } from '@/components/forms/upload_progress'
import { EditableField } from '@/components/input/editable_field'
import { EmojiPanel } from '@/components/input/emoji_panel'
import { useKeyboardInset } from '@/platform/keyboard'
import { useViewState } from '@/platform/view_state'
import { PubArticleContentView } from './pub_article_content_view'
import styles from './pub_body.module.css'
import { PubBottomW } from './pub_bottom_w'
import { PubSelectRelated } from './pub_select_related'
import { type PubProps, PubViewState } from './pub_state'
import { PubType } from './pub_type'

const MAX_IMAGES = 9
/**
 * A type that is missing here gets the general title 发布 and no form at all.
 */
const TITLES: Record<number, string | undefined> = {
  [PubType.article]: '文章',
  [PubType.album]: '发布图集',
  [PubType.post]: '发说说',
  [PubType.topic]: '发话题',
}

export default function PubView(props: PubProps) {
  const state = useViewState(PubViewState, props)
  // Used as the footer's bottom margin, which lifts the bar by the height the keyboard covers.
  const inset = useKeyboardInset()
  const { pubType = 0, field, progress } = state
  const title = TITLES[pubType]
  // The wrapper round the bar listens in the capture phase, so `rest()` has run before the publish
  // button's own handler. In `main` the click is judged by its target instead: inside a button or
  // a text field `closest` finds a match and `rest()` is skipped, so that tapping a field doesn't
  // put away its keyboard.
  return (
    <>
      <div onClickCapture={() => state.rest()}>
        <AppNavBar
          title={title ?? '发布'}
          brightness="dark"
          bgColor="var(--theme)"
          titleColor="var(--text-inverse)"
          actions={
            <Button look="text" className={styles.publish} data-costs onClick={() => void state.publish()}>
              发布
            </Button>
          }
        />
      </div>
      {/* biome-ignore lint/a11y: a tap beside the fields only puts the keyboard away */}
      <main
        className={styles.page}
        inert={state.isRunning()}
        onClick={({ target }) => (target as Element).closest('button, [role=textbox]') || state.rest()}
      >
        {title && <Form state={state} />}
      </main>
      <footer className={styles.footer} style={{ marginBottom: inset }} inert={state.isRunning()}>
        <PubBottomW
          controller={field}
          countText={state.countText}
          onEmoji={(isShown) => state.toggleEmoji(isShown)}
          onPickImg={state.isArticle ? () => void state.article.appendImg() : undefined}
          onPickTopic={() => void state.pickTopic()}
        />
        {field.mode === 'panel' && <EmojiPanel controller={field} />}
      </footer>
      <UploadProgress progress={progress} onTap={() => state.hideProgress()} />
    </>
  )
}

/**
 * The parts are prepared once and then arranged by type; those a type doesn't use are never
 * mounted.
 */
function Form({ state }: { state: PubViewState }) {
  const related = <PubSelectRelated circle={state.related} onTap={() => void state.pickRelated()} />
  const title = (
    <EditableField
      controller={state.title}
      hint="请输入标题"
      spanBuilder={state.title.spanBuilder}
      className={styles.title}
    />
  )
  const content = (
    <EditableField
      multiline
      controller={state.content}
      hint="请输入内容"
      spanBuilder={state.content.spanBuilder}
      className={styles.content}
    />
  )
  // The layouts all work on the same `state.pictures`, which `send` later takes as the images.
  const grid = (layout: 'row' | 'columns') => (
    <PubGridView
      pictures={state.pictures}
      layout={layout}
      maximum={MAX_IMAGES}
      pickImages={(count) => state.pickImages(count)}
    />
  )
  switch (state.pubType) {
    case PubType.article:
      // An article takes one picture, its cover. Its body is the list of blocks, so the plain
      // content field is left out.
      return (
        <>
          {related}
          <div className={styles.head}>
            <PubGridView
              pictures={state.pictures}
              layout="single"
              maximum={1}
              pickImages={() => state.pickImages(1)}
            />
            {title}
          </div>
          <PubArticleContentView
            blocks={state.article.blocks}
            onClick={(type, index) => {
              // Rests the fields first, since the click may open a sheet with an input of its own.
              state.rest()
              state.article.click(type, index)
            }}
          />
        </>
      )
    case PubType.album:
      // `|| undefined` removes `data-tall` while a field is active. A plain false would be written
      // out as the text "false", and a selector for the attribute would still match.
      return (
        <>
          {related}
          {grid('row')}
          <div className={styles.box}>{title}</div>
          <div className={styles.box} data-tall={!state.field.isActive || undefined}>
            {content}
          </div>
        </>
      )
    case PubType.post:
      return (
        <>
          {related}
          {content}
          {grid('columns')}
        </>
      )
    // For a topic: neither a title nor a related circle is asked for, and `send` passes none on.
    default:
      return (
        <>
          {content}
          {grid('columns')}
        </>
      )
  }
}
