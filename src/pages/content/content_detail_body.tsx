/*
 * Lays out the page of one content from ContentDetailViewState, which does the loading and holds
 * what is shown. PhaseView stands for the loader's phases, and the scroll view and the bottom bar
 * appear only once there is a detail. Article, related news and comments share one scroll view
 * tied to the comments' controller: a pull reloads the whole content, while reaching the end loads
 * more comments.
 */
import { useRef } from 'react'
import { AppNavBar, NavMoreButton } from '@/components/bars/app_nav_bar'
import { FindListItemView } from '@/components/content/find_list_item_view'
import { DisplayType } from '@/components/display/display_type'
import { CusNoDataView } from '@/components/lists/empty_views'
import { PhaseView } from '@/components/lists/loader_view'
import { RefreshScroll } from '@/components/lists/pull_to_refresh'
import { RefresherStyle } from '@/components/lists/refresher_style'
import { Icon } from '@/components/pictures/icons'
import { useViewState } from '@/platform/view_state'
import type { ContentDetailPageRouter } from '@/routes/entity/page_routers'
import { OrganiRelatType } from '@/utils/sport/organi_relat_type'
import styles from './content_detail.module.css'
import { ContentDetailViewState } from './content_detail_state'
import { ContentArticle } from './view/content_article'
import { ContentBottomBar } from './view/content_bottom_bar'
import { CommentSections, Section } from './view/content_sections'

export default function ContentDetailBody(props: { args: ContentDetailPageRouter }) {
  const state = useViewState(ContentDetailViewState, props)
  // A notice has no circle, so the bar shows the notice title, the circle's button or neither, but
  // not both.
  const { detail, circle, item, comments } = state
  // Lets the bottom bar scroll to the comments. It is null until a detail is rendered, hence the
  // optional call.
  const commentsTop = useRef<HTMLDivElement>(null)
  const { id, publishDate } = props.args
  // The end of the list asks for more only while the comments are 'ready', so it sends nothing
  // during their load. CusNoDataView is passed just for a page opened without an id; with an id
  // the empty view is left undefined.
  return (
    <>
      <AppNavBar
        title={state.isNotice ? '赛事公告' : undefined}
        shadowColor="#0000000a"
        titleView={
          circle && (
            <button
              type="button"
              className={styles.circle}
              onClick={() => OrganiRelatType.goRelatedDetail(item)}
            >
              <b className="ellipsis">{circle.circleName}</b>
              <Icon name="forward" />
            </button>
          )
        }
        actions={detail && <NavMoreButton onTap={() => state.showShare()} />}
      />
      <PhaseView
        of={state.loader}
        views={{ failed: '暂无数据', empty: id ? undefined : <CusNoDataView /> }}
      />
      {detail && (
        <>
          <RefreshScroll
            className={styles.list}
            controller={comments.controller}
            itemCount={comments.items.length}
            footer={RefresherStyle.classicFooterStyle}
            onRefresh={() => void state.onRefresh()}
            onLoading={comments.phase === 'ready' ? () => void comments.loadMore() : undefined}
          >
            <ContentArticle state={state} />
            {state.related.length > 0 && (
              <Section title="相关资讯">
                {state.related.map((group, at) => (
                  <FindListItemView
                    key={group.displayDatas?.[0].contentID ?? at}
                    group={group}
                    shortVideoTypes={[DisplayType.shortVideo]}
                    cardClassName={styles.related}
                  />
                ))}
              </Section>
            )}
            <div ref={commentsTop}>
              <CommentSections comments={comments} contentID={id} publishDate={publishDate} />
            </div>
          </RefreshScroll>
          <ContentBottomBar
            state={state}
            onCommentScroll={() => commentsTop.current?.scrollIntoView({ behavior: 'smooth' })}
          />
        </>
      )}
    </>
  )
}
