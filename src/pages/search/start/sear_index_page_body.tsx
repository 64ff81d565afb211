/*
 * Shows the search start page: popular words, the user's own history and the ranking boards, under
 * a bar with the search field. SearchIndexState loads the groups and derives the words and boards
 * from them, while the history comes from the device. Typing and submitting go to the state's
 * input part, and tapping a word submits that word the same way. The content sits inside the
 * suggestions view, which receives the same input, so field and suggestions work on one text.
 */
import { type ReactNode, useMemo } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { SearchField } from '@/components/forms/search_field'
import { PhaseView } from '@/components/lists/loader_view'
import { RefreshScroll } from '@/components/lists/pull_to_refresh'
import { MatCardView } from '@/components/match_card/mat_card_view'
import { useLiveScores } from '@/components/match_days/use_live_scores'
import { Icon } from '@/components/pictures/icons'
import { openMatch } from '@/pages/match/open_match'
import { useViewState } from '@/platform/view_state'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { SearHotWordsView } from '../input/sear_hot_words_view'
import { CompetitionRankRow } from '../ranks/competition_rank_row'
import styles from './sear_index_page.module.css'
import { type Board, SearchIndexState } from './search_index_state'

/**
 * Keyed by the group keys that SearchIndexState lets through as boards. A new kind needs an entry
 * here and in that filter, or the lookup in BoardView has nothing to destructure.
 */
const BOARDS = {
  comptionrank: { title: '赛事榜', icon: 'icon_search_cup', route: '/searchComptionMore' },
  matchrank: { title: '比赛榜', icon: 'icon_search_match', route: '/searchMatchMore' },
} as const

export default function SearIndexPageView(props: object) {
  const state = useViewState(SearchIndexState, props)
  const { input, groups, hotWords, history, boards } = state
  // Used for both the popular words and the history. The chip's text is passed to submit directly,
  // so it need not be in the field first. Positions serve as keys because nothing here removes
  // repeated words sent by the server.
  const chips = (texts: string[]) => (
    <div className={styles.chips}>
      {texts.map((text, at) => (
        <button key={at} type="button" className="ellipsis" onClick={() => input.submit(text)}>
          {text}
        </button>
      ))}
    </div>
  )
  // Each section is left out when it has nothing to show, so no heading stands alone. If there is
  // history, the loader's empty view is replaced by nothing, because the page already has content
  // even when the server sent no words or boards.
  return (
    <>
      <AppNavBar
        shadowColor="#0000000a"
        titleView={
          <SearchField
            hint="搜索赛事、球队、比赛、用户"
            value={input.text}
            onChange={(text) => input.onChange(text)}
            onSubmit={() => input.submit()}
            button={
              <button type="button" className={styles.search} onClick={() => input.submit()}>
                搜索
              </button>
            }
          />
        }
      />
      <SearHotWordsView input={input}>
        <RefreshScroll
          className={styles.page}
          controller={groups.controller}
          onRefresh={() => void groups.refresh()}
        >
          {hotWords.length > 0 && <Section title="大家都在搜">{chips(hotWords)}</Section>}
          {history.length > 0 && (
            <Section
              title="搜索历史"
              action={
                <button type="button" aria-label="删除搜索历史" onClick={() => state.clearHistory()}>
                  <img src={Res.png('icon_delete')} alt="" />
                </button>
              }
            >
              {chips(history)}
            </Section>
          )}
          {boards.length > 0 && (
            <Section title="热门榜单">
              {boards.map((board, at) => (
                <BoardView key={at} {...board} />
              ))}
            </Section>
          )}
          <PhaseView of={groups} views={history.length > 0 ? { empty: null } : undefined} />
        </RefreshScroll>
      </SearHotWordsView>
    </>
  )
}

function Section({ title, action, children }: { title: string; action?: ReactNode; children: ReactNode }) {
  return (
    <section className={styles.section} aria-label={title}>
      <header>
        <h2>{title}</h2>
        {action}
      </header>
      {children}
    </section>
  )
}

/**
 * A component of its own, because it calls hooks and the number of boards varies with the reply;
 * hooks cannot be called in a loop of the page itself.
 */
function BoardView({ kind, items }: Board) {
  const { title, icon, route } = BOARDS[kind]
  // Items without a match are dropped, so a board that has none passes an empty list. The memo
  // keeps the same array across renders while items is unchanged, so the hook does not get a new
  // list each time.
  useLiveScores(useMemo(() => items.flatMap(({ match }) => match ?? []), [items]))
  return (
    <section className={styles.board} data-kind={kind} aria-label={title}>
      <header>
        <img src={Res.png(icon)} alt="" />
        <h3>{title}</h3>
        <button type="button" onClick={() => G.pushNamed(route)}>
          完整榜单
          <Icon name="forward" />
        </button>
      </header>
      <div className={styles.rows}>
        {items.map((item, at) => {
          const { match } = item
          if (kind === 'comptionrank') return <CompetitionRankRow key={at} item={item} />
          // An item of the match board that carries no match draws nothing.
          return match && <MatCardView key={at} match={match} onTap={() => openMatch(match)} />
        })}
      </div>
    </section>
  )
}
