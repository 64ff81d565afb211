import { startLocalService } from '@test/local_service'
import { expect, it, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { OwnThingEBModel } from '@/common/events'
import { UserDataModel } from '@/models/account/user_data_model'
import { type PayParamModel, PayResultModel } from '@/models/wallet/pay_models'
import { Route, rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { PayNoti } from '@/provider/pay_noti'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { RechargeTicketPageState } from './recharge_state'

interface SheetProps {
  payType: number
  onConfirm: (payType: number) => void
}

it('checks in order, follows only its latest order, and closes once it is paid', async () => {
  const { control } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn'))
  const orders: PayParamModel[] = []
  void rootNavigator.push(new Route('the page below'))
  vi.spyOn(AndroidTool, 'pay').mockImplementation(async (order) => orders.push(order) > 0)
  const state = new RechargeTicketPageState({}).mount()
  const close = vi.spyOn(state, 'close').mockImplementation(() => {})
  await vi.waitFor(() => expect(state.offers.phase).toBe('ready'))

  await state.recharge()
  expect(toastOverlay.value?.message).toBe('请同意《Korvel充值协议》')
  state.toggleAgreement()
  await state.recharge()
  expect(toastOverlay.value?.message).toBe('请选择充值球票金额')
  const [offer] = state.offers.value ?? []
  state.select(offer)
  await state.offers.refresh()
  expect(state.offers.value?.indexOf(state.selected as typeof offer)).toBe(0)

  const sheet = () => {
    const shown = state.recharge()
    const { view, route } = { view: rootNavigator.top?.view, route: rootNavigator.top }
    return { shown, route, props: (view as unknown as { props: SheetProps }).props }
  }
  const first = sheet()
  expect(first.props.payType).toBe(2)
  rootNavigator.close(first.route, 1)
  await first.shown
  for (const count of [1, 2]) {
    const { shown, route, props } = sheet()
    expect(props.payType).toBe(1)
    rootNavigator.close(route)
    await shown
    props.onConfirm(1)
    await vi.waitFor(() => expect(orders).toHaveLength(count))
  }
  expect(orders[0].payType).toBe(4)

  const paid = async ({ orderNo }: PayParamModel) => {
    await control('payOrder', { orderNo }).catch(() => {})
    Provider.of(PayNoti).setPayResult(PayResultModel.of({ success: true, orderNo }))
  }
  const { balance = 0 } = state
  await paid(orders[0])
  expect(state.isRunning('confirm')).toBe(false)
  G.eventBus.fire(OwnThingEBModel.of({ kind: 'wallet' }))
  await vi.waitFor(() => expect(state.balance).toBeGreaterThan(balance))
  await paid(orders[1])
  expect(Provider.of(PayNoti).payResult).toBeUndefined()
  expect(close).not.toHaveBeenCalled()
  await vi.waitFor(() => expect(close).toHaveBeenCalledOnce())
  expect(toastOverlay.value?.message).toBe('充值成功')
})
