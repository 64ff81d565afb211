/*
 * Checks what the user is told when the answer to a like or to a report gets lost, without a
 * network and with one. Both actions run on the same mounted row, one after the other, and the
 * toast is read after each.
 */
import { answer } from '@test/replies'
import { expect, onTestFinished, test } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { sendReport } from '@/components/report/send_report'
import { ReModel } from '@/models/account/report_models'
import { UserDataModel } from '@/models/account/user_data_model'
import { ReplyCommentData } from '@/models/content/comment_models'
import { toastOverlay } from '@/platform/overlay'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { CommenItemViewState } from './commen_item_state'

test.each([
  ['none', '当前无法连接到网络!', '当前无法连接到网络!'],
  ['wifi', '操作失败', '未能确认是否成功'],
] as const)(
  'with the network %s, a lost like is told as %s, a lost report as %s',
  async (network, ...told) => {
    // The signed-in user and the network state are global, so they are put back for other tests.
    onTestFinished(() => {
      CacheUserTool.user = undefined
      NetStateTool.currentState = 'wifi'
    })
    CacheUserTool.user = UserDataModel.of({ id: '9' })
    NetStateTool.currentState = network
    // One lost answer for the like, one for the report.
    answer(new TypeError('lost'), new TypeError('lost'))
    const row = new CommenItemViewState({ comment: ReplyCommentData.of({ id: 'c' }) }).mount()
    await row.like()
    // Read now, because the report's toast replaces it.
    const afterLike = toastOverlay.value?.message
    await sendReport(row, new ReModel())
    expect([afterLike, toastOverlay.value?.message]).toEqual(told)
    expect(row.isLiking).toBe(false)
  },
)
