/** What can be given in a chat room. `ticket` is the price, `emoji` the picture. */
export const GIFTS = [
  { id: '1', giftName: '点赞', ticket: 1, emoji: '点赞' },
  { id: '2', giftName: '哨子', ticket: 5, emoji: '口哨' },
  { id: '3', giftName: '啤酒', ticket: 10, emoji: '啤酒' },
  { id: '4', giftName: '比赛用球', ticket: 66, emoji: '足球0号' },
  { id: '5', giftName: '冠军奖杯', ticket: 520, emoji: '冠军' },
]
