export class StadiumService {
  /** What a court can offer. */
  static readonly serviceList: readonly string[] = [
    '室内场地',
    '灯光球场',
    '停车位',
    'WIFI',
    '休息大厅',
    '更衣室',
    '厕所',
    '淋浴',
    '饮料销售',
    '装备销售',
  ]
}
