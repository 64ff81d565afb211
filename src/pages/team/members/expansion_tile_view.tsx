/*
 * Draws one row of the member list, for a member as well as for a join record, and the panel of
 * actions that unfolds below it. It keeps no state of its own: whether the row is open or busy is
 * asked of the shared PlayerListState, and the actions are calls to its methods. A manager gets
 * accept and refuse buttons on a pending application and an unfold button on any other record.
 * Other viewers can merely open the player's details.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { ExtensionTeamDutyType } from '@/common/team_duty_type'
import { Button } from '@/components/buttons/button'
import { CardTap } from '@/components/buttons/card_tap'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import type { TeamAndPlayerModel } from '@/models/match/team_and_player_model'
import { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { isApplication, isInvitation, joinText } from './member_list'
import styles from './members.module.css'
import type { PlayerListState } from './player_list_state'

interface Props {
  record: TeamAndPlayerModel
  state: PlayerListState
}

/**
 * A duty code without a name reads as an ordinary member.
 */
const _dutyName = (duty: number) => ExtensionTeamDutyType.name(duty) ?? '队员'

/** A member, or somebody who has applied or been invited. */
export function ExpansionTileView({ record, state }: Props) {
  // Looked up by the record's key, which for a join record contains its state. An invitation that
  // is withdrawn gets another key and so folds by itself.
  const isOpen = state.isOpen(record)
  // The accept method runs its request under the record itself as key, so just this row's two
  // buttons are locked meanwhile.
  const isBusy = state.isRunning(record)
  const { sportType, isManager } = state.props.args
  const { playerID, playerName, realName, shirtNo, isJoinRecord, dutys, teamAge } = record
  // A join record shows how far it has come. A member shows the names of the duties, and an empty
  // list has length 0 and falls through to the plain member text.
  const notes = isJoinRecord ? [joinText(record)] : dutys?.length ? dutys.map(_dutyName) : ['队员']
  const openPlayer = () => G.pushNamed('playerDetails', PlayerDetailsPageRouter.of({ sportType, playerID }))
  // React leaves out an attribute that is undefined but writes a data attribute that is false,
  // hence the fallback to undefined. The number is a button just for a manager looking at a
  // member. The condition for the panel repeats that of the unfold button, so a pending
  // application has no panel even if its key is marked as open.
  return (
    <article className={styles.member} data-join={isJoinRecord || undefined}>
      <div className={styles.row}>
        {playerID !== undefined && <CardTap label={playerName} onTap={openPlayer} />}
        {isManager && !isJoinRecord ? (
          <button
            type="button"
            className={styles.number}
            aria-label={`修改${playerName ?? ''}的信息`}
            onClick={() => state.changeNumber(record)}
          >
            {shirtNo}
          </button>
        ) : (
          <span className={styles.number}>{shirtNo}</span>
        )}
        <CusImgCacheView
          url={record.photo}
          w={78}
          h={100}
          fit="cover"
          imageType={ImgCacheType.playerLogo_300}
          defImagePath={Res.defaultBestPlayer}
          className={styles.photo}
        />
        <div className={styles.texts}>
          <h2 className="ellipsis">
            {playerName}
            {realName && realName !== playerName && <small>{realName}</small>}
          </h2>
          <p>
            {notes.map((note, at) => (
              <span key={at}>{note}</span>
            ))}
            {teamAge && <span>队龄:{teamAge}</span>}
          </p>
        </div>
        {isManager &&
          (isApplication(record) ? (
            <div className={styles.answers}>
              <Button size="small" disabled={isBusy} onClick={() => state.accept(record, true)}>
                确认
              </Button>
              <Button
                size="small"
                look="outlined"
                disabled={isBusy}
                onClick={() => state.accept(record, false)}
              >
                拒绝
              </Button>
            </div>
          ) : (
            <button
              type="button"
              className={styles.more}
              aria-label="更多"
              aria-expanded={isOpen}
              onClick={() => state.toggle(record)}
            >
              <Icon name="moreUpright" />
            </button>
          ))}
      </div>
      {isOpen && isManager && !isApplication(record) && <Panel record={record} state={state} />}
    </article>
  )
}

/**
 * Builds the actions for the kind of record. The first entry for a join record may be false, and
 * the drawing below skips it.
 */
function Panel({ record, state }: Props) {
  // Shared by both lists, since members and applicants can both be called.
  const call = { label: '拨打电话', icon: Res.iconPhone, run: () => state.dialPhone(record) }
  // The two delete entries do different things: delJoin takes away the join records and leaves a
  // member in the team, while deletePlayer removes the player from both lists.
  const entries = record.isJoinRecord
    ? [
        isInvitation(record) && {
          label: '撤销邀请',
          icon: Res.iconCexiao,
          run: () => state.cancelInvite(record),
        },
        call,
        { label: '删除', icon: Res.iconDelete, run: () => state.delJoin(record) },
      ]
    : [
        { label: '职务设置', icon: Res.iconUserSetting, run: () => state.positionSetting(record) },
        { label: '修改信息', icon: Res.iconModifyInfo, run: () => state.changeNumber(record) },
        call,
        { label: '删除', icon: Res.iconDelete, run: () => state.deletePlayer(record) },
      ]
  // The labels serve as keys, so they must differ within one list.
  return (
    <div className={styles.panel}>
      {entries.map(
        (entry) =>
          entry && (
            <CusIconBtn
              key={entry.label}
              icon={entry.icon}
              iconSize={34}
              text={entry.label}
              arrange="vertical"
              interval={10}
              onTap={() => void entry.run()}
            />
          ),
      )}
    </div>
  )
}
