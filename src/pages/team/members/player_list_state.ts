/*
 * Loads a team's members and join records as one value and carries out the actions on them.
 * Accepting or removing somebody first asks, then sends, and changes the loaded lists when the
 * server has agreed, so the page shows the result without waiting for a reload. A reload may
 * exchange the records while a dialog is open, so such changes go to the row that keyOf finds now.
 * The same keys remember which rows are unfolded.
 */
import { Loader } from '@/components/lists/loader'
import { TeamAndPlayerModel } from '@/models/match/team_and_player_model'
import { whileHere } from '@/platform/navigator'
import type { ActionOptions } from '@/platform/view_state'
import { type Reply, readList } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { seasonOf, type TeamDetailsPageRouter, TeamDutyPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { openDialler } from '@/utils/host/dialler'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { editMember, type MemberEdit } from './member_edit_dialog'
import { JoinState, keepRows, keyOf, type MemberLists, sortMembers } from './member_list'

export interface PlayerListProps {
  args: TeamDetailsPageRouter
}

export class PlayerListState extends BasicUmengState<PlayerListProps> {
  readonly loader = this.part(
    new Loader<MemberLists>({
      request: (isQuiet) => this._load(isQuiet),
      isPersonal: true,
      shows: 'team',
      // A team without members but with one application still counts as having something to show.
      isEmpty: ({ members, joins }) => members.length + joins.length === 0,
    }),
  )

  /** The keys of those whose actions are unfolded. */
  private readonly _opened = new Set<string>()

  getName() {
    return 'PlayerListV'
  }

  /**
   * Once loaded, this is the loader's own array and no copy, so sorting it would change the list
   * itself.
   */
  get members(): TeamAndPlayerModel[] {
    return this.loader.value?.members ?? []
  }

  /** Every way out answers the number of members. */
  onWillPop(): boolean {
    // Before the first list has arrived the answer is undefined instead of 0. Returning false
    // leaves the closing to this call.
    this.close(this.loader.value && this.members.length)
    return false
  }

  /**
   * Reads groups and then joins, and builds new lists from them. Without groups the load gives
   * undefined; an empty joins list falls back to the rows already shown.
   */
  private async _load(isQuiet: boolean): Promise<MemberLists | undefined> {
    const { args } = this.props
    const { sportType, teamID } = args
    const requests = new RequestTool().team
    const groups = await requests.getTeamPlayersV2({ ...seasonOf(args), sportType, teamID })
    const joins = await requests.teamJoins({ sportType, teamID })
    if (!groups) return undefined
    // The key, the tests for pending records and the row view rely on this mark, so it is set
    // before anything else looks at the records.
    for (const record of joins) record.isJoinRecord = true
    // A group whose data is no array adds nothing.
    const members = groups.flatMap(({ groupData }) => (Array.isArray(groupData) ? groupData : []))
    // Read after both answers are in, so changes made while they were on the way are part of it.
    const shown = this.loader.value
    // A list that comes back empty, or is refused to this viewer, leaves what is shown.
    const lists = {
      members: groups.length ? (readList(TeamAndPlayerModel, members) ?? []) : (shown?.members ?? []),
      joins: joins.length ? joins : (shown?.joins ?? []),
    }
    // Clearing the nicknames sends realName as the new name, so it must not be missing where a
    // name is known.
    for (const record of [...lists.members, ...lists.joins]) record.realName ??= record.playerName
    sortMembers(lists)
    // Must follow the sorting: when the old places can't be kept, keepRows leaves the order as it
    // finds it.
    if (isQuiet && shown) keepRows(lists, shown)
    return lists
  }

  isOpen(record: TeamAndPlayerModel): boolean {
    return this._opened.has(keyOf(record))
  }

  toggle(record: TeamAndPlayerModel): void {
    const key = keyOf(record)
    this.setState(() => {
      // Set.delete tells whether the key was there, so one call both folds an open row and detects
      // a closed one.
      if (!this._opened.delete(key)) this._opened.add(key)
    })
  }

  /** The row that shows the record now: a reload may have replaced it under its dialog. */
  private _rowOf(record: TeamAndPlayerModel): TeamAndPlayerModel | undefined {
    const rows = [...this.members, ...(this.loader.value?.joins ?? [])]
    // A member's key is the ID, such as "5", and a pending application's is "5 1 0". If the record
    // has been answered or removed meanwhile, there is no match and callers leave the lists alone.
    return rows.find((row) => keyOf(row) === keyOf(record))
  }

  /**
   * Changes the lists in place, sorts them and redraws. With isAll the change stands for
   * everything the request did, and the loader is told of the write; without it that call is left
   * out. Nothing happens before the first load.
   */
  private _change(change: (lists: MemberLists) => void, { isAll = true } = {}): void {
    const lists = this.loader.value
    if (!lists) return
    if (isAll) this.loader.didWrite()
    change(lists)
    sortMembers(lists)
    this.setState()
  }

  /** Asks, sends and tells the server's words. Answers whether the server agreed. */
  private async _ask(
    question: string,
    send: (requests: RequestTool['team']) => Promise<Reply>,
    options?: ActionOptions,
  ): Promise<boolean> {
    if (!(await G.showConfirmDialog(question, undefined, { costs: true }))) return false
    const reply = await this.run(() => send(new RequestTool().team), options)
    // A run that failed gives no reply, and the comparison turns that into false.
    return reply?.tell() === true
  }

  /**
   * The record is the key of the run, which is how the row knows that its own buttons are busy.
   */
  async accept(record: TeamAndPlayerModel, accepts: boolean): Promise<void> {
    const { sportType, teamID } = this.props.args
    const question = `${accepts ? '确认' : '拒绝'}${record.playerName ?? ''}加入球队?`
    const isDone = await this._ask(
      question,
      (requests) =>
        accepts
          ? requests.teamJoinConfirm({ playerID: record.playerID, sportType, teamID })
          : requests.teamJoinReject({ playerID: record.playerID, sportType, teamID }),
      { overlay: false, key: record },
    )
    if (!isDone) return
    // The row must be found before it is changed, since both its state and isJoinRecord are part
    // of its key.
    const row = this._rowOf(record)
    if (!row) return
    // Refusing just changes the state, so the row stays among the join records. Accepting moves
    // the same object to the members.
    const change = (lists: MemberLists) => {
      row.playerState = accepts ? JoinState.confirmed : JoinState.refused
      if (!accepts) return
      row.isJoinRecord = false
      // Compares objects and not IDs, so older records of the same player stay.
      lists.joins = lists.joins.filter((one) => one !== row)
      lists.members.push(row)
    }
    // The server may know more of a new member.
    this._change(change, { isAll: !accepts })
  }

  /**
   * The invitation isn't removed. It becomes a withdrawn one, which sorts behind pending and
   * refused records.
   */
  async cancelInvite(record: TeamAndPlayerModel): Promise<void> {
    const question = `请确认是否撤销邀请${record.playerName ?? ''}？`
    const isDone = await this._ask(question, (requests) =>
      requests.teamCancelInvite({
        playerID: record.playerID,
        sportType: record.sportType,
        teamID: this.props.args.teamID,
      }),
    )
    const row = isDone && this._rowOf(record)
    if (row) {
      this._change(() => {
        row.playerState = JoinState.withdrawn
      })
    }
  }

  /**
   * Goes by the player ID, so all join records of that player leave the list together. The members
   * are untouched.
   */
  async delJoin({ playerID = 0, sportType }: TeamAndPlayerModel): Promise<void> {
    const isDone = await this._ask('请确认是否删除该记录？', (requests) =>
      requests.teamDelJoin({ playerIDs: [playerID], sportType, teamID: this.props.args.teamID }),
    )
    if (isDone) {
      this._change((lists) => {
        lists.joins = lists.joins.filter((one) => one.playerID !== playerID)
      })
    }
  }

  /**
   * Doesn't use _ask, because it words the outcome itself and puts the server's reason behind its
   * own text.
   */
  async deletePlayer({ playerID, sportType }: TeamAndPlayerModel): Promise<void> {
    if (!(await G.showConfirmDialog('请确认是否删除该队员？', undefined, { costs: true }))) return
    const send = () =>
      new RequestTool().team.teamRemovePlayer({
        playerID,
        sportType,
        teamID: this.props.args.teamID,
      })
    const reply = await this.run(send, { failure: '删除失败' })
    // No reply means that the run failed, and then there is no outcome to announce here.
    if (!reply) return
    G.toast(reply.ok ? '删除成功' : `删除失败: ${reply.msg ?? '删除失败'}`)
    if (!reply.ok) return
    // The player's join records go along with the member.
    this._change((lists) => {
      lists.members = lists.members.filter((one) => one.playerID !== playerID)
      lists.joins = lists.joins.filter((one) => one.playerID !== playerID)
    })
  }

  /**
   * Waits for a current list first, so that the dialog starts with the present name and number. If
   * that brings nothing, no dialog opens.
   */
  async changeNumber(record: TeamAndPlayerModel): Promise<void> {
    if (!(await whileHere(this.loader.upToDate('team')))) return
    await editMember(this._rowOf(record) ?? record, (edit) => this._saveEdit(record, edit))
  }

  /**
   * The answer decides about the dialog: true closes it, false keeps it open. With both texts
   * empty there is nothing to send and it simply closes.
   */
  private async _saveEdit(record: TeamAndPlayerModel, edit: MemberEdit): Promise<boolean> {
    if (!edit.name && !edit.shirtNo) return true
    // Both values are sent each time, so an empty one is filled from the record. Typing just "7"
    // sends the old name with the number 7.
    const playerName = edit.name || record.playerName
    const shirtNo = edit.shirtNo || record.shirtNo
    const reply = await this._saveInfo(record, playerName, shirtNo)
    G.toast(reply.ok ? '保存成功' : `保存失败: ${reply.msg ?? '保存失败'}`)
    // The row keeps its place until the list is next sorted.
    if (reply.ok) this._write(record, { playerName, shirtNo })
    return reply.ok
  }

  /** What has been saved shows at once. */
  private _write(record: TeamAndPlayerModel, saved: Partial<TeamAndPlayerModel>): void {
    const row = this._rowOf(record)
    if (!row) return
    this.loader.didWrite()
    this.setState(() => Object.assign(row, saved))
  }

  /**
   * Has no error handling of its own. The dialog's action catches for _saveEdit, and run does so
   * for clearNicknames.
   */
  private _saveInfo({ playerID, sportType }: TeamAndPlayerModel, name?: string, shirtNo?: string) {
    const { teamID } = this.props.args
    return new RequestTool().team.teamPlayerSimpleInfoUpdate({
      playerID,
      playerName: name,
      shirtNo,
      sportType,
      teamID,
    })
  }

  async positionSetting(record: TeamAndPlayerModel): Promise<void> {
    if (!(await whileHere(this.loader.upToDate('team')))) return
    const { playerID, sportType, dutys: duties = [] } = this._rowOf(record) ?? record
    const { teamID } = this.props.args
    const chosen = await G.pushNamedCallBack(
      '/teamDutyView',
      TeamDutyPageRouter.of({ sportType, teamID, playerID, duties }),
    )
    // Leaving the page without a choice changes nothing, but an empty array is truthy and clears
    // the duties. The sorted copy leaves the returned array as it is: 3, 1 is stored as 1, 3.
    if (chosen) this._write(record, { dutys: chosen.toSorted((a, b) => a - b) })
  }

  async dialPhone(record: TeamAndPlayerModel): Promise<void> {
    const { playerID, sportType } = record
    if (!record.phone) {
      // Wrapped in an object so that a player without a number can be told from a run that failed
      // and gave nothing.
      const ask = async () => ({
        phone: await new RequestTool().player.getPlayerPhone({ playerID, sportType }),
      })
      const found = await whileHere(this.run(ask))
      if (!found) return
      // Kept on the record, so the next call from this row needs no request until a reload
      // replaces it.
      record.phone = found.phone
    }
    if (!record.phone) return G.toast('电话号码不存在')
    if (!(await G.showConfirmDialog(record.phone, undefined, { title: '是否拨打电话？' }))) return
    await openDialler(`tel://${record.phone}`)
  }

  async clearNicknames(): Promise<void> {
    if (!(await G.showConfirmDialog('确定要清空所有成员的队内昵称吗？', undefined, { costs: true }))) return
    // Sends one request per member, all at once, with the own name as nickname and the number
    // unchanged. The first failure rejects the whole, but the requests already sent go on. The
    // rows aren't changed here.
    await this.run(() =>
      Promise.all(this.members.map((member) => this._saveInfo(member, member.realName, member.shirtNo))),
    )
  }
}
