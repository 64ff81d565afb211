import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { requireUpload } from '../../storage/uploads.ts'
import {
  claimOf,
  decideClaim,
  fileClaim,
  findRecord,
  type PlayerRecord,
  playerRecords,
} from '../../world/claims.ts'
import { NoticeType } from '../../world/notices.ts'
import { areaName } from '../../world/places.ts'
import { AuthStatus, type User } from '../../world/users.ts'
import { playerPhoto } from './player_json.ts'

function verifiedUser(call: Call): User {
  const user = call.requireUser()
  if (user.authStatus !== AuthStatus.verified) throw new Refusal('请先实名认证')
  return user
}

function recordJson(call: Call, record: PlayerRecord, user: User) {
  const { player, team, competition } = record
  const claim = claimOf(record, user)
  return {
    sportType: competition.sportType,
    playerId: player.id,
    playerName: player.name,
    photo: playerPhoto(call, player),
    competitionID: competition.id,
    competitionName: competition.name,
    teamName: team.name,
    areaName: areaName(competition.field.court.districtId),
    validateSataus: claim?.state ?? 0,
    reqType: claim?.kind ?? 0,
    reason: claim?.reason,
  }
}

function proofOf(call: Call): string[] {
  const list: unknown = JSON.parse(call.requireText('ReqProof'))
  if (!Array.isArray(list) || list.length === 0) throw new Refusal('请提交至少一张凭据')
  return list.map((address) => requireUpload(call, address))
}

export const handlers: Handlers = {
  UserReqClaimPlayers(call) {
    const [user, sportType] = [verifiedUser(call), call.requireInt('SportType')]
    const records = playerRecords(call.world).filter(({ competition }) => competition.sportType === sportType)
    const json = (list: PlayerRecord[]) => list.map((record) => recordJson(call, record, user))
    // What the user has asked for stays in the first list, where its state shows.
    const isOpen = (record: PlayerRecord) => !record.ownerId || claimOf(record, user) !== undefined
    const foreign = records.filter(({ ownerId }) => ownerId !== user.id)
    return {
      list: json(foreign.filter(isOpen)),
      listOther: json(foreign.filter((record) => !isOpen(record))),
      listBind: json(records.filter(({ ownerId }) => ownerId === user.id)),
    }
  },

  UserReqClaim(call) {
    const user = verifiedUser(call)
    const record = findRecord(call.world, call.requireInt('playerID'), call.requireInt('CompetitionID'))
    fileClaim(record, user, call.requireInt('ReqType'), proofOf(call))
  },
}

export const controls: Handlers = {
  /** Approves a user's claim, or rejects it for a `reason`. */
  decideClaim(call) {
    const user = call.world.users.require(call.requireText('userId'))
    const record = findRecord(call.world, call.requireInt('playerId'), call.requireInt('competitionId'))
    const reason = call.text('reason')
    decideClaim(record, user, reason)
    const outcome = reason ? `未通过：${reason}` : '已通过审核'
    call.world.notices.send(user, NoticeType.audit, `你对${record.player.name}的数据认领${outcome}`)
  },
}

export const showcase: Handlers = {
  /** Free for 1003 to claim. */
  claimableRecord(call) {
    const user = call.world.users.require('1003')
    const record = playerRecords(call.world).find((one) => !one.ownerId && !claimOf(one, user))
    return record && recordJson(call, record, user)
  },
}
