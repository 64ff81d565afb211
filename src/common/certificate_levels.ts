/**
 * Turns the server's certificate level numbers into titles for coaches and referees of both
 * sports. A level's number is its position in the list plus `first`, so inserting or reordering
 * titles renumbers what follows.
 */
export interface LvModel {
  readonly value: number
  readonly title: string
}

export class LevelTable {
  readonly levels: readonly LvModel[]

  /** The server numbers the levels one by one, from `first` on. */
  constructor(first: number, titles: string[]) {
    this.levels = titles.map((title, index) => ({ value: first + index, title }))
  }

  getLevel(value?: number): LvModel | undefined {
    // An unknown or absent number matches no level and gives undefined.
    return this.levels.find((level) => level.value === value)
  }
}

export const FtbCoachLv = new LevelTable(1, [
  '校园足球指导员',
  '城市足协E级',
  '中国足协D级',
  '亚足联C级',
  '亚足联B级',
  '亚足联A级',
  '亚足联职业级',
  '亚足联守门员L1级',
  '亚足联守门员L2级',
  '亚足联体能L1级',
  '亚足联体能L2级',
  '欧足联C级',
  '欧足联B级',
  '欧足联A级',
  '欧足联职业级',
  '亚足联室内五人制L1级',
  '亚足联室内五人制L2级',
  '亚足联室内五人制L3级',
  '中国足协室内五人制初级',
  '亚足联室内五人制守门员L1级',
  '亚足联室内五人制守门员L2级',
  '亚足联室内五人制体能L1级',
  '亚足联室内五人制体能L2级',
])

export const FtbJudgeLv = new LevelTable(1, [
  '国际级裁判员',
  '国家级裁判员',
  '国家一级裁判员',
  '国家二级裁判员',
  '国家三级裁判员',
  '国家三级室内五人制裁判员',
  '国家二级室内五人制裁判员',
  '国家一级室内五人制裁判员',
  '国家级室内五人制裁判员',
  '国际级室内五人制裁判员',
  '城市足协裁判监督(裁判长)',
  '中国足协裁判监督(裁判长)',
  '中国足协裁判讲师',
])

/**
 * Basketball counts from 0, football from 1: here 0 is the first title, while `FtbCoachLv` has no
 * level 0.
 */
export const BkbCoachLv = new LevelTable(0, ['A级教练员', 'B级教练员', 'C级教练员', 'D级教练员', 'E级教练员'])

export const BkbJudgeLv = new LevelTable(0, [
  '国家级裁判员',
  '国际级裁判员',
  '一级裁判员',
  '二级裁判员',
  '三级裁判员',
])
