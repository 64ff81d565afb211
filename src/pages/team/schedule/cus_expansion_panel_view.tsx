/*
 * Draws one match as a card and, if it is editable, a panel below it that the card opens and
 * closes. Editing and data entry each open a form, and the panel closes only when that form gives
 * a truthy answer. Deleting asks first, then calls the server, and leaves taking the row out to
 * the owner through `onDeleted`.
 */
import { useState } from 'react'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { MatCardView } from '@/components/match_card/mat_card_view'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { openMatch } from '@/pages/match/open_match'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { whileHere } from '@/platform/navigator'
import { useAction } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { MatCreatePageRouter } from '@/routes/entity/match_routers'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { WEB_APP, WebviewUtil } from '@/utils/web/webview_util'
import { TeamCreateMatchView } from '../team_create_match_view'
import styles from './schedule_tab.module.css'

interface Props {
  match: MatInfoDataModel
  /** Gives the row a panel to change, fill in or delete the match. */
  isEditable: boolean
  /** The match as it is once what the user has saved is in it. */
  upToDate: () => Promise<MatInfoDataModel | undefined>
  /**
   * Called only after the server has accepted the deletion, since the row cannot remove itself
   * from the list.
   */
  onDeleted: () => void
}

/** A match of the schedule. */
export function CusExpansionPanelView({ match, isEditable, upToDate, onDeleted }: Props) {
  const [isOpen, setOpen] = useState(false)
  const action = useAction()
  const { matchID, sportType } = match

  const edit = async () => {
    // The form is filled from this fresh match and not from the `match` prop, which may lack what
    // was just saved. If none is found, no form opens.
    const stored = await whileHere(upToDate())
    if (!stored) return
    const router = MatCreatePageRouter.of({ match: stored, sportType, isNew: false })
    if (await TeamCreateMatchView.startMyselfCallback(router)) setOpen(false)
  }
  const enterData = async () => {
    const page = WebviewUtil.getUrl(`${WEB_APP}/pages/MatchEditor/index`)
    // The parameters are joined with `&`, so `page` has to contain the start of a query already.
    const url = `${page}&matchID=${matchID}&sportType=${sportType}`
    if (await CusWebView.launchForm(WebviewPageRouter.of({ url }), 'match', matchID)) setOpen(false)
  }
  const remove = async () => {
    if (!(await G.showConfirmDialog('确定删除这场比赛吗？', undefined, { costs: true }))) return
    await action.run(async () => {
      const reply = await new RequestTool().team.teamMatchDelete({ matchID, sportType })
      // A refused deletion ends here, which keeps the match in the list.
      if (!reply.okOrToast('删除失败')) return
      G.toast('删除赛程成功')
      onDeleted()
    })
  }

  return (
    <div className={styles.row}>
      <MatCardView
        match={match}
        showPosition={!match.competitionName}
        onTap={() => openMatch(match)}
        expansionOnTap={isEditable ? () => setOpen(!isOpen) : undefined}
      />
      {isEditable && isOpen && (
        <div className={styles.panel}>
          <CusIconBtn icon={Res.png('icon_edit')} text="编辑" onTap={() => void edit()} />
          <CusIconBtn icon={Res.png('icon_data')} text="数据录入" onTap={() => void enterData()} />
          <CusIconBtn icon={Res.png('icon_delete')} text="删除" onTap={() => void remove()} />
        </div>
      )}
    </div>
  )
}
