/*
 * Shows the sheet from which a viewer picks where to watch, with one section for the match's own
 * sources and one for third-party ones. The rows come from the match detail, and taps go to
 * SourceSheetState, which loads, checks and opens.
 */
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { Icon } from '@/components/pictures/icons'
import type { LiSourceModel } from '@/models/live/li_source_model'
import { cx } from '@/platform/class_names'
import { useListen } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import type { MatchVideo } from './match_video'
import styles from './source_sheet.module.css'
import { SourceSheetState } from './source_sheet_state'

/** The match's rooms and outside links. */
export function SourceSheet(props: { video: MatchVideo }) {
  const state = useViewState(SourceSheetState, props)
  // Listening to sources draws the sheet again when they report a change, such as after a refresh.
  // Own sources may be undefined and then count as an empty list.
  const { sources = [], thirdPartySources } = useListen(props.video.sources).props.detail

  // An empty list gives false, which React does not draw, so a section without rows has no heading
  // either. The picture marks rows with isWeb 1, the same test by which choose plays a source in
  // the page's player.
  const section = (title: string, rows: LiSourceModel[]) =>
    rows.length > 0 && (
      <section aria-label={title}>
        <h3>{title}</h3>
        {rows.map((source, at) => (
          <button
            key={at}
            type="button"
            className={styles.row}
            onClick={() => state.run(() => state.choose(source), { overlay: false })}
          >
            <span className="ellipsis">{source.sourceName}</span>
            {source.isWeb === 1 && <img src={Res.iconTv} alt="" />}
            <Icon name="forward" />
          </button>
        ))}
      </section>
    )

  // The icon turns as long as isRefreshing is set, and further taps on refresh are ignored by the
  // state. The line for no streams needs both lists to be empty.
  return (
    <SheetFrame className={styles.sheet}>
      <header className={styles.head}>
        <h2>请选择直播路线</h2>
        <button type="button" onClick={() => state.refresh()}>
          <Icon name="renew" className={cx(state.isRefreshing && styles.turning)} />
          刷新
        </button>
      </header>
      <div className={styles.sections}>
        {section('Korvel直播间', sources)}
        {section('第三方直播间', thirdPartySources)}
        {sources.length + thirdPartySources.length === 0 && <p className={styles.none}>暂无直播</p>}
      </div>
      <button type="button" className={styles.cancel} onClick={() => state.close()}>
        取消
      </button>
    </SheetFrame>
  )
}
