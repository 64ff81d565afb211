export class JuBaoType {
  /** The reasons for a report by their server code, in the order in which they are offered. */
  static readonly reasonTypes: ReadonlyMap<number, string> = new Map([
    [1, '广告推销'],
    [2, '淫秽色情'],
    [3, '无端谩骂'],
    [5, '地域攻击'],
    [6, '营销诈骗'],
    [7, '反动谣言'],
    [8, '违规用户'],
    [4, '其他原因'],
  ])
}
