/*
 * Shows a competition's stages as cards, each with a knockout tree or group tables, followed by
 * the descriptions of the rules where the router has them. _load fetches the tables and the
 * competition's info together, and Stage needs both to draw one stage. Sharing splits the loaded
 * stages into parts, lets the user pick one and hands the share page the same Stage component, so
 * a shared table is drawn by the same code as here.
 */
import { ShareBtnView } from '@/components/competition/share_btn_view'
import { CusCardView } from '@/components/containers/containers'
import { type Loader, useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { CusTextHtmlView } from '@/components/text/cus_text_html_view'
import type { CompInfoModel } from '@/models/competition/comp_info_model'
import { CompPeriodTreeModel, CompScore } from '@/models/competition/score_rank'
import { RequestConstUrl } from '@/request/request_const_url'
import { RequestTool } from '@/request/request_tool'
import { CompPageRouter, CompRankSharePageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { groupLabel, stageName } from '@/utils/sport/stage_names'
import { chooseToShare } from '../choice_sheet'
import { GroupMatView } from '../group_mat_view'
import styles from './ftb_score_rank_view.module.css'
import { KnockoutTree } from './knockout_tree'

interface Tables {
  stages: CompScore[]
  /** For the columns, which not every page that shows the tables knows. */
  info?: CompInfoModel
}

const _titleOf = (stage: CompScore) => stageName({ name: stage.periodName, mode: Number(stage.periodMode) })

async function _load({ competitionID, seasonID, sportType }: CompPageRouter, old?: Tables): Promise<Tables> {
  const request = new RequestTool().competition
  // Both requests run at once. If the one for info fails, the info of the last load stands in, or
  // none, and the tables still show; if the one for the tables fails, the whole load does.
  const [stages, info] = await Promise.all([
    request.getCompSocreRank({ competitionID, seasonID, sportType }),
    request.getCompetitionInfo({ competitionID, sportType, seasonID }).catch(() => old?.info),
  ])
  // A stage with neither matches nor groups would be an empty card. The function answers a length,
  // of which filter takes 0 and undefined as a no.
  const hasRows = (stage: CompScore) => stage.scheduleList?.length || stage.scoreRankGroupList?.length
  return { stages: stages.filter(hasRows), info }
}

/** The tables and trees of every stage, for all sports. */
export function FtbScoreRankView({ router, turn }: { router: CompPageRouter; turn: number }) {
  // The type is written out because the request refers to loader itself, from which TypeScript
  // could not infer it.
  const loader: Loader<Tables> = useLoader<Tables>({
    // The value so far goes along, so that _load can fall back on its info.
    request: () => _load(router, loader.value),
    // Info alone doesn't count as content.
    isEmpty: ({ stages }) => stages.length === 0,
    query: [router.competitionID, router.seasonID, turn],
    counts: ({ competitionID }) => competitionID === router.competitionID,
  })
  const { phase, value } = loader
  return (
    <>
      <LoaderView loader={loader} pullDown>
        {({ stages, info }) => (
          <div className={styles.cards}>
            {stages.map((stage, index) => (
              <CusCardView key={index} title={_titleOf(stage)} className={styles.card}>
                <Stage stage={stage} info={info} router={router} />
              </CusCardView>
            ))}
            {router.ruleDescription && (
              <CusCardView title="赛事规则说明" className={styles.card}>
                <p className={styles.rules}>{router.ruleDescription}</p>
              </CusCardView>
            )}
            {router.winDescription && (
              <CusCardView title="积分榜排名说明" className={styles.card}>
                <CusTextHtmlView data={router.winDescription} className={styles.note} />
              </CusCardView>
            )}
          </div>
        )}
      </LoaderView>
      {phase === 'ready' && value && <ShareBtnView onTap={() => _share(router, value)} />}
    </>
  )
}

function Stage({ stage, info, router }: { stage: CompScore; info?: CompInfoModel; router: CompPageRouter }) {
  // Here the router's rules win and info fills the gap; for hasRankingPoints below it is the other
  // way round.
  const competitionRules = router.competitionRules ?? info?.competitionRules
  // A router built anew carries the rules to the tree, and the one passed in stays as it is.
  const competition = CompPageRouter.of({ ...router, competitionRules })
  // Matches in scheduleList decide for the tree, even when the stage has groups as well.
  if (stage.scheduleList?.length) return <KnockoutTree rows={stage.scheduleList} competition={competition} />
  return (
    <GroupMatView
      sportType={router.sportType}
      score={stage}
      competitionID={router.competitionID}
      seasonID={router.seasonID}
      competitionRules={competitionRules}
      rankingRule={info?.rankingRule}
      hasRankingPoints={info?.hasRankingPoints ?? router.hasRankingPoints}
    />
  )
}

/** The stage as a whole, and each of its named groups. */
function _partsOf(stage: CompScore) {
  const { children = [] } = CompPeriodTreeModel.ofStage(stage)
  // Each group becomes a stage of its own that keeps only the tables whose groupName equals the
  // key; the name serves for the caption. A child without a name gives an empty array, which
  // flatMap drops.
  const groups = children.flatMap(({ name, key }) => {
    const scoreRankGroupList = stage.scoreRankGroupList?.filter(({ groupName }) => groupName === key)
    const caption = `${_titleOf(stage)} ${groupLabel(name)}`
    return name ? { caption, stage: CompScore.of({ ...stage, scoreRankGroupList }) } : []
  })
  // The whole stage comes first: with two named groups it gives three parts, with none just one.
  return [{ caption: _titleOf(stage), stage }, ...groups]
}

async function _share(router: CompPageRouter, { stages, info }: Tables): Promise<void> {
  const { competitionID, competitionName, competitionLogo, competitionData, sportType, userRole } = router
  const parts = stages.flatMap(_partsOf)
  // A single part is shared without asking. chooseToShare expects a request, so the parts already
  // at hand are wrapped in an async function.
  const part =
    parts.length > 1
      ? await chooseToShare({ title: '分享积分榜', request: async () => parts, label: (one) => one.caption })
      : parts[0]
  // Undefined when the user picks nothing, or when there was no stage to begin with.
  if (!part) return
  const query = `?competitionid=${competitionID}&sportType=${sportType}&navlocked=false&Firstlevel=2`
  // The content is a finished element with the part's stage and the loaded info, so Stage has what
  // it draws from without another request for the tables.
  G.pushNamed(
    '/competitionRankShare',
    CompRankSharePageRouter.of({
      shareTitle: '积分榜',
      groupName: part.caption,
      competitionID,
      competitionName,
      competitionLogo,
      competitionData,
      sportType,
      userRole,
      shareUrl: RequestConstUrl.getCompetitionShareUrl() + query,
      content: <Stage stage={part.stage} info={info} router={router} />,
    }),
  )
}
