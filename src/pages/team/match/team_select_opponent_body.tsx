/*
 * Lets the user choose an opponent, either a team found by name or one that is only a typed name.
 * Both ways end in close with a TeamModel, which the screen that opened this one receives as its
 * result. The text moves in steps: typing changes only text, submitting copies it to name, and a
 * text that isn't empty also becomes the keyword that the paged list is loaded for.
 */
import { useState } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CardTap } from '@/components/buttons/card_tap'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { SearchField } from '@/components/forms/search_field'
import { CusNoSearchView } from '@/components/lists/empty_views'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { TeamModel } from '@/models/team/team_model'
import { useClose } from '@/platform/route_context'
import { RequestTool } from '@/request/request_tool'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './match.module.css'

export default function TeamSelectOpponentView({ args }: { args: TeamDetailsPageRouter }) {
  const { sportType } = args
  const close = useClose()
  const [text, setText] = useState('')
  /** What was last submitted. An empty text isn't searched for. */
  const [name, setName] = useState<string>()
  // What the list is searched for. It differs from name after an empty submit: name becomes '',
  // while the keyword and the teams already found stay.
  const [keyword, setKeyword] = useState<string>()
  const teams = usePagedList<TeamModel>({
    request: ({ page }) => new RequestTool().search.getSearchTeam(keyword, page, { sportType }),
    // Passing the keyword as the query ties the list to it, so a new keyword is enough to start a
    // new search.
    keyOf: ({ teamID }) => teamID,
    query: [keyword],
  })

  function search() {
    const typed = text.trim()
    setName(typed)
    // Submitting the same keyword again wouldn't change the query, so the list is reloaded by
    // hand. Only a different text goes through setKeyword.
    if (!typed) G.toast('请输入球队名称')
    else if (typed === keyword) void teams.reload()
    else setKeyword(typed)
  }

  // The panel for a typed name is held back only during the first load, before anything was
  // submitted. After a search for "A", typing "AB" disables its button until "AB" is submitted
  // too. The model it closes with has a name but no teamID, and that is how the caller can tell it
  // from a found team.
  return (
    <div className={styles.picker}>
      <AppNavBar title="选择对手" />
      <section className={styles.panel}>
        <SearchField value={text} hint="搜索球队..." onChange={setText} onSubmit={search} />
        {(name !== undefined || teams.phase !== 'loading') && (
          <>
            <h2>添加非平台球队</h2>
            <div className={styles.team}>
              <TeamLogo sportType={sportType} />
              <strong className="ellipsis">{name ?? '球队名称'}</strong>
              <Button
                size="small"
                // What is being typed isn't the name that stands here.
                disabled={text.trim() !== (name ?? '')}
                onClick={() => close(TeamModel.of({ teamName: name }))}
              >
                添加为对手
              </Button>
            </div>
          </>
        )}
      </section>
      <PagedListView
        className={styles.found}
        list={teams}
        empty={<CusNoSearchView />}
        head={teams.phase === 'ready' && <h2>搜索结果</h2>}
        renderItem={(team) => (
          <article className={styles.team}>
            <CardTap label={team.teamName} onTap={() => close(team)} />
            <TeamLogo sportType={sportType} url={team.teamLogo} />
            <div>
              <h3 className="ellipsis">{team.teamName}</h3>
              <CusIconBtn icon={Res.position} iconSize={24} interval={6} text={team.areaName || '未设置'} />
            </div>
          </article>
        )}
      />
    </div>
  )
}

/**
 * The typed team passes no url, so its picture depends on the sport type alone.
 */
function TeamLogo({ url, sportType }: { url?: string; sportType?: number }) {
  return (
    <CusImgCacheView url={url} w={80} h={80} imageType={ImgCacheType.sportTeamCircle} sportType={sportType} />
  )
}
