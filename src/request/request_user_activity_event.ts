/*
 * Posts a user activity event quietly and drops the reply, so callers can't tell a refusal from
 * success.
 */
import type { UserActivityEventParameters } from '@/models/account/user_activity_models'
import { RequestGroup } from './request_group'

export class RequestUserActivityEvent extends RequestGroup {
  async postUserActivityEvent(event: UserActivityEventParameters): Promise<void> {
    await this.post('UserActivityEvent', event, { quiet: true })
  }
}
