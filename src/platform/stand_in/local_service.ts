import { HostError } from '../host'
import { askTester } from './tester_sheet'

export interface Order {
  payType?: number
  orderID?: string
  orderNo?: string
  matchId?: number
}

const ONE_KEY = { ok: 0, otherWay: 1, declined: 3 }

/** The local service in the roles of the carrier and the payment apps. */
export class LocalService {
  /** The API root, as the app told it to the host. */
  baseUrl?: string

  /** Answers the JSON text of the result. Fails where the server is not the local service. */
  async oneKeyLogin({ accelerate }: { accelerate?: boolean }): Promise<string | undefined> {
    const numbers = await this.ask<{ phoneNo: string; nickName: string }[]>('carrierNumbers')
    if (accelerate) return undefined
    const choice = await askTester('本机号码一键登录', '模拟运营商认证，请选择一个测试号码', [
      ...numbers.map(({ phoneNo, nickName }) => ({ value: phoneNo, label: phoneNo, detail: nickName })),
      { value: 'other', label: '其他方式登录' },
    ])
    if (!choice) return JSON.stringify({ retCode: ONE_KEY.declined, msg: '用户取消登录' })
    if (choice === 'other') return JSON.stringify({ retCode: ONE_KEY.otherWay, msg: '切换登录方式' })
    const grant = await this.ask<{ token: string; requestId: string }>('carrierToken', { phoneNo: choice })
    return JSON.stringify({ retCode: ONE_KEY.ok, ...grant })
  }

  /** A success only when the service has booked the payment. */
  async pay({ payType, orderID, orderNo, matchId }: Order) {
    const order = { payType, orderID, orderNo, matchId }
    try {
      const { title, cents } = await this.ask<{ title: string; cents: number }>('orderToPay', { orderNo })
      const confirmed = await askTester(title, '模拟支付，不会真实扣款', [
        { value: 'pay', label: '确认支付', detail: `¥${(cents / 100).toFixed(2)}` },
      ])
      if (!confirmed) return { ...order, success: false, msg: '支付已取消' }
      await this.ask('payOrder', { orderNo })
      return { ...order, success: true, msg: '支付成功' }
    } catch (error) {
      const msg = (error as Error).message
      await askTester('支付失败', msg)
      return { ...order, success: false, msg }
    }
  }

  /** Runs one of its controls. */
  async ask<R>(command: string, body: object = {}): Promise<R> {
    const reply = await fetch(new URL(`../sandbox/${command}`, this.baseUrl), {
      method: 'POST',
      body: JSON.stringify(body),
      signal: AbortSignal.timeout(10_000),
    })
      .then((response) => response.json())
      .catch(() => undefined)
    if (reply?.code !== 200) throw new HostError('unavailable', reply?.msg ?? '无法连接本地服务')
    return reply.data
  }
}
