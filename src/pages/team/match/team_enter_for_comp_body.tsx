/*
 * Lists the competitions that a team has entered, in a recent and an older group, and lets an
 * entry be viewed or withdrawn. The loader's value is the only copy of the list, and both groups
 * are filtered from it on each render. A withdrawal runs from the row's button through a
 * confirming dialog to the request, and only an accepted one takes the row out of that value.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { TeamEnterForCompModel } from '@/models/team/team_details_data_model'
import { chooseTeamPlayers } from '@/pages/competition/open_entry_pages'
import { type ActionRunner, useAction } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './match.module.css'

const DAY_MS = 86_400_000
const RECENT_DAYS = 3
/** Only such an entry can be withdrawn. */
const WITHDRAWABLE = 2

/**
 * Serves both as the React key and to find the row to remove. The space keeps the ids apart: 1 and
 * 23 give "1 23", 12 and 3 give "12 3".
 */
const _keyOf = ({ competitionID, seasonID }: TeamEnterForCompModel) => `${competitionID} ${seasonID}`

/** Without a readable date an entry counts as old. */
function _isRecent({ createDate }: TeamEnterForCompModel): boolean {
  const date = TimeTool.tryParse(createDate)
  // Math.trunc drops the part of a day: 3 days and 23 hours count as 3 and are still recent, 4
  // full days are not. A date in the future gives a negative or zero count and is recent too.
  return date !== undefined && Math.trunc((Date.now() - date.getTime()) / DAY_MS) <= RECENT_DAYS
}

/** Answers whether it is gone. */
async function _withdraw(action: ActionRunner, entry: TeamEnterForCompModel): Promise<boolean> {
  const { teamID, sportType, competitionID, seasonID } = entry
  const { team } = new RequestTool()
  const send = () => team.teamParticipatingCancel({ teamID, sportType, competitionID, seasonID })
  const failure = '球队取消报名失败'
  const reply = await action.run(send, { failure })
  // The server's own message comes before the general one. With no reply at all, no toast is shown
  // here.
  if (reply) G.toast(reply.ok ? '球队取消报名成功' : (reply.msg ?? failure))
  // A missing reply gives undefined, which the comparison turns into false, so the caller keeps
  // the row.
  return reply?.ok === true
}

export default function TeamEnterForCompView({ args }: { args: TeamDetailsPageRouter }) {
  const action = useAction()
  const entries = useLoader<TeamEnterForCompModel[]>({
    request: () =>
      new RequestTool().team.teamParticipatingCompetition({ sportType: args.sportType, teamID: args.teamID }),
    isOwn: true,
  })

  function remove(entry: TeamEnterForCompModel) {
    const rightOnTap = async () => {
      // Closes the dialog first, so that the request and its toast run over the list.
      G.pop()
      if (!(await _withdraw(action, entry))) return
      entries.setState(() => {
        // Takes the row out of the loaded list without asking the server again. The list is read
        // now, not when the button was tapped, and rows are matched by key, so this still works if
        // a reload has put new objects there.
        entries.value = entries.value?.filter((one) => _keyOf(one) !== _keyOf(entry))
      })
    }
    G.showCustomDialog({ costs: true, contentText: '确定删除吗？', rightOnTap })
  }

  // The groups use one test and its opposite, so an entry without a readable date lands in the
  // lower one.
  return (
    <div className={styles.picker}>
      <AppNavBar title="报名管理" />
      <LoaderView loader={entries} scrolls>
        {(rows) => (
          <div className={styles.entries}>
            <Entries title="最近三天" rows={rows.filter(_isRecent)} onRemove={remove} />
            <Entries title="三天前" rows={rows.filter((row) => !_isRecent(row))} onRemove={remove} />
          </div>
        )}
      </LoaderView>
    </div>
  )
}

interface GroupProps {
  title: string
  rows: TeamEnterForCompModel[]
  onRemove: (entry: TeamEnterForCompModel) => void
}

function Entries({ title, rows, onRemove }: GroupProps) {
  // An empty group leaves out its heading as well.
  if (rows.length === 0) return null
  // The delete button is there only for entries in the WITHDRAWABLE state; the others can just be
  // viewed. A missing player count is shown as 0.
  return (
    <section>
      <h2>{title}</h2>
      <div className={styles.card}>
        {rows.map((entry) => (
          <article key={_keyOf(entry)} className={styles.entry}>
            <CusImgCacheView
              url={entry.competitionLogo}
              w={88}
              h={88}
              imageType={ImgCacheType.competitionLogo}
            />
            <div>
              <h3 className="clamp">{entry.name}</h3>
              <p className="ellipsis">报名表(已提交{entry.playerCount ?? 0}人)</p>
              <p className="ellipsis">{entry.createDate}</p>
            </div>
            <Button
              look="outlined"
              size="small"
              onClick={() => chooseTeamPlayers(entry, { teamID: entry.teamID, sportType: entry.sportType })}
            >
              查看
            </Button>
            {entry.state === WITHDRAWABLE && (
              <Button look="outlined" size="small" className={styles.remove} onClick={() => onRemove(entry)}>
                删除
              </Button>
            )}
          </article>
        ))}
      </div>
    </section>
  )
}
