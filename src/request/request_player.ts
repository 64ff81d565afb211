import { FavType } from '@/common/fav_type'
import { FansDataModel } from '@/models/account/follow_models'
import { CoachJudgeDetailDataModel } from '@/models/career/coach_judge_detail_data_model'
import { PlayerFtbDataModel } from '@/models/player/player_ftb_data_model'
import { FtbPlayerHonorModel } from '@/models/player/player_honors'
import { PlayerStatModel } from '@/models/player/player_stat_model'
import { parseStr } from '@/platform/loose'
import { Provider } from '@/platform/notifier'
import { Relations } from '@/provider/relations'
import { type Id, type Ids, RequestGroup, type Text } from './request_group'

export class RequestPlayer extends RequestGroup {
  getPlayerDetails(body: Ids<'PlayerID' | 'SportType'>) {
    return this.post('PlayerDetails', body)
  }

  async getPlayerPhone(body: Ids<'PlayerID' | 'SportType'>) {
    const reply = await this.post('PlayerPhone', body)
    return reply.ok ? parseStr(reply.map?.phone) : undefined
  }

  async getPlayerFans({
    Page,
    PlayerID,
    SportType = 0,
  }: Ids<'PlayerID'> & { Page: number; SportType?: number }) {
    const reply = await this.post('PlayerFans', { PlayerID, SportType, Page })
    return reply.okOrToast() ? reply.page(FansDataModel) : undefined
  }

  async getPlayerFlows({
    minTime,
    PlayerID,
    SportType = 0,
  }: Ids<'PlayerID'> & { minTime: Text; SportType?: number }) {
    const reply = await this.post('PlayerFlows', { PlayerID, SportType, minTime })
    return reply.okOrToast() ? reply.page(FansDataModel) : undefined
  }

  playerMatchVideo(body: Ids<'PlayerID' | 'SportType' | 'VideoType'> & { Page: number }) {
    return this.post('PlayerMatchVideo', body)
  }

  /** `searchType`: 0 career, 1 league, 2 friendlies. `statType`: 0 totals, 1 per game. */
  async btbPlayerStatData({
    isMine,
    ...body
  }: Ids<'playerID' | 'competitionID' | 'searchType' | 'statType' | 'Rule'> & { isMine: boolean }) {
    const reply = await this.post(isMine ? 'MyBtbPlayerStatData' : 'BtbPlayerStatData', body)
    return reply.ok ? reply.one(PlayerStatModel) : undefined
  }

  /** `year` is the first day of that year, as "yyyy-MM-dd". */
  async fbPlayerStatData({
    isMine,
    ...body
  }: Ids<'playerID' | 'matchType' | 'teamID'> & { isMine: boolean; year: Text }) {
    const reply = await this.post(isMine ? 'MyFbPlayerStatData' : 'FbPlayerStatData', body)
    return reply.okOrToast() ? reply.one(PlayerFtbDataModel) : undefined
  }

  async fbPlayerHonors(playerID: Id, isMine: boolean) {
    const reply = await this.post(isMine ? 'MyFbPlayerHonors' : 'FbPlayerHonors', {
      playerID,
      seasonID: null,
    })
    return reply.okOrToast() ? reply.one(FtbPlayerHonorModel) : undefined
  }

  /** `role`: 1 a referee, else a coach. */
  async getCoachJudgeDetails({
    personID,
    sportType,
    role,
  }: Ids<'sportType'> & { personID: Id | string; role: number }) {
    const reply = await (role === 1
      ? this.post('RefereeInfo', { sportType, refereeId: personID })
      : this.post('CoachInfo', { sportType, coachId: personID }))
    const person = reply.okOrToast() ? reply.one(CoachJudgeDetailDataModel) : undefined
    const thing = { type: role === 1 ? FavType.judge : FavType.coach, id: personID, sportType }
    Provider.of(Relations).learn([{ ...thing, is: person?.isFlow, count: person?.fansSum }], reply.askedAt)
    return person
  }
}
