import { WebviewUtil } from '@/utils/web/webview_util'

const KINDS = new Map<number | undefined, string>([
  [1, '直播观赛券'],
  [2, '回放观赛券'],
  [3, '线下门票'],
  [4, '私有回放观赛券'],
])

/** What a ticket's claim address says, and the address with this user as its only sharer. */
export function readClaim(url: string, userID: string | undefined) {
  const number = (name: string) => {
    const text = WebviewUtil.getParamValue(url, name) ?? ''
    return /^-?\d+$/.test(text) ? Number(text) : undefined
  }
  const unsigned = url.replace(/([?&])shareid=[^&#]*/g, '$1')
  return {
    claimUrl: userID ? WebviewUtil.addParam(unsigned, `shareid=${userID}`) : unsigned,
    matchID: number('matchid'),
    sportType: number('sportType'),
    kind: KINDS.get(number('cptype')) ?? '观赛券',
  }
}
