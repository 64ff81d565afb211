/** The event codes that are errors, with what the user is told. */
export const PLAYER_ERRORS: Record<number, string | undefined> = {
  2104: '网络来包不稳：可能是下行带宽不足，或由于主播端出流不均匀',
  2107: '当前视频帧不连续，可能丢帧',
  1205: '播放设备异常',
  [-2302]: '获取加速拉流地址失败',
  [-2303]: '文件不存在',
  [-2304]: 'h265解码失败',
  [-2305]: 'HLS解密key获取失败',
  [-2306]: '获取点播文件信息失败',
  [-2307]: '直播清晰度切换失败',
}

export function errorTip(code: number, text: string): string {
  return `${code || ''} \n ${text}`
}

/** Whether the tip's code says that the streamer has left. */
export function isStreamerAway(tip: string | undefined): boolean {
  const code = Number(/^\d+/.exec(tip ?? '')?.[0])
  return (code >= 537067521 && code < 537067526) || code === 537198598
}
