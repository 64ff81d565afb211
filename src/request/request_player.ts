/*
 * Reads players' details, fans, videos, statistics and honours, and the details of coaches and
 * referees. Some methods return the raw reply and leave the check to the caller; others build
 * models and meet a failure with `orTell` or a plain undefined. Where `isMine` is a parameter, it
 * picks the endpoint and is not sent. Looking up a coach or referee also updates the shared
 * `Relations`, so its effect goes beyond the returned model.
 */
import { FavType } from '@/common/fav_type'
import { FansDataModel } from '@/models/account/follow_models'
import { CoachJudgeDetailDataModel } from '@/models/career/coach_judge_detail_data_model'
import { PlayerFtbDataModel } from '@/models/player/player_ftb_data_model'
import { FtbPlayerHonorModel } from '@/models/player/player_honors'
import { PlayerStatModel } from '@/models/player/player_stat_model'
import { parseStr } from '@/platform/loose'
import { Provider } from '@/platform/notifier'
import { Relations } from '@/provider/relations'
import { type Id, type Ids, RequestGroup, spelled, type Text } from './request_group'

export class RequestPlayer extends RequestGroup {
  getPlayerDetails(body: Ids<'playerID' | 'sportType'>) {
    return this.post('PlayerDetails', spelled(body, 'PlayerID', 'SportType'))
  }

  async getPlayerPhone(body: Ids<'playerID' | 'sportType'>) {
    const reply = await this.post('PlayerPhone', spelled(body, 'PlayerID', 'SportType'))
    // The phone number is read straight from the reply's map, without a model. A refused reply
    // gives undefined.
    return reply.ok ? parseStr(reply.map?.phone) : undefined
  }

  async getPlayerFans({
    page,
    playerID,
    sportType = 0,
  }: Ids<'playerID'> & { page: number; sportType?: number }) {
    // Fans are paged by number, whereas `getPlayerFlows` continues from a `minTime`. Both fall
    // back to sport 0.
    const reply = await this.post('PlayerFans', { PlayerID: playerID, SportType: sportType, Page: page })
    return reply.orTell().page(FansDataModel)
  }

  async getPlayerFlows({
    minTime,
    playerID,
    sportType = 0,
  }: Ids<'playerID'> & { minTime: Text; sportType?: number }) {
    const reply = await this.post('PlayerFlows', { PlayerID: playerID, SportType: sportType, minTime })
    return reply.orTell().page(FansDataModel)
  }

  playerMatchVideo(body: Ids<'playerID' | 'sportType' | 'videoType'> & { page: number }) {
    return this.post('PlayerMatchVideo', spelled(body, 'PlayerID', 'SportType', 'VideoType', 'Page'))
  }

  /** `searchType`: 0 career, 1 league, 2 friendlies. `statType`: 0 totals, 1 per game. */
  async btbPlayerStatData({
    isMine,
    ...body
  }: Ids<'playerID' | 'competitionID' | 'searchType' | 'statType' | 'rule'> & { isMine: boolean }) {
    const reply = await this.post(isMine ? 'MyBtbPlayerStatData' : 'BtbPlayerStatData', spelled(body, 'Rule'))
    // A refusal gives undefined here without passing through `orTell`, unlike the football figures
    // in `fbPlayerStatData`.
    return reply.ok ? reply.one(PlayerStatModel) : undefined
  }

  /** `year` is the first day of that year, as "yyyy-MM-dd". */
  async fbPlayerStatData({
    isMine,
    ...body
  }: Ids<'playerID' | 'matchType' | 'teamID'> & { isMine: boolean; year: Text }) {
    const reply = await this.post(isMine ? 'MyFbPlayerStatData' : 'FbPlayerStatData', body)
    return reply.orTell().one(PlayerFtbDataModel)
  }

  async fbPlayerHonors(playerID: Id, isMine: boolean) {
    const reply = await this.post(isMine ? 'MyFbPlayerHonors' : 'FbPlayerHonors', {
      playerID,
      seasonID: null,
    })
    return reply.orTell().one(FtbPlayerHonorModel)
  }

  /** `role`: 1 a referee, else a coach. */
  async getCoachJudgeDetails({
    personID,
    sportType,
    role,
  }: Ids<'sportType'> & { personID: Id | string; role: number }) {
    // The endpoints name the same id differently: person 7 goes out as `refereeId` with role 1 and
    // as `coachId` with role 0.
    const reply = await (role === 1
      ? this.post('RefereeInfo', { sportType, refereeId: personID })
      : this.post('CoachInfo', { sportType, coachId: personID }))
    const person = reply.orTell().one(CoachJudgeDetailDataModel)
    // The role must be read the same way as for the request above, or the follow state would be
    // filed under the wrong type.
    const thing = { type: role === 1 ? FavType.judge : FavType.coach, id: personID, sportType }
    // Type, id and sport together name the entry. Without a model, `is` and `count` are undefined.
    // The time handed over is that of the question, not of this line.
    Provider.of(Relations).learn([{ ...thing, is: person?.isFlow, count: person?.fansSum }], reply.askedAt)
    return person
  }
}
