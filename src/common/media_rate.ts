/** The speed at which a short video is published. */
export enum MediaRate {
  slowest,
  slower,
  normal,
  faster,
  fastest,
}

export const ExtensionMediaRate = {
  name: (rate: MediaRate) => ['极慢', '慢', '标准', '快', '极快'][rate],
  value: (rate: MediaRate): number => rate,
}
