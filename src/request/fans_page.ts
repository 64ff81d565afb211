import { FansDataModel } from '@/models/account/follow_models'
import type { Reply } from './reply'

/** A user whom nobody follows may get a reply without data. Nothing after a refusal, which is shown. */
export function fansPage(reply: Reply): FansDataModel | undefined {
  return reply.okOrToast() ? (reply.one(FansDataModel) ?? new FansDataModel()) : undefined
}
