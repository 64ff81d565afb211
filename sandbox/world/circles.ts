/*
 * Keeps the circles and topics that posts refer to, each in a store that hands out ids. Three
 * circles are there from the start; a topic is added on first mention.
 */
import { IdStore } from './store.ts'

export interface Circle {
  id: number
  name: string
  introduction: string
}

export interface Topic {
  id: number
  /** Without its "#" marks. */
  name: string
}

export class Circles extends IdStore<Circle> {
  /**
   * Set up right after super() returns, so `add` can already draw ids.
   */
  readonly seeded = {
    football: this.add({ name: '杭州野球圈', introduction: '约球、找队友、聊每个周末的比赛' }),
    basketball: this.add({ name: '篮球不打烊', introduction: '夜场、野球场和每一记压哨' }),
    gear: this.add({ name: '装备交流', introduction: '球鞋、球拍和护具，用过的人说了算' }),
  }

  constructor() {
    super('circle', '圈子不存在')
  }

  add(circle: Omit<Circle, 'id'>): Circle {
    return this._keep({ ...circle, id: this._nextId() })
  }
}

export class Topics extends IdStore<Topic> {
  constructor() {
    super('topic', '话题不存在')
  }

  /** A topic begins when it is first named. */
  named(name: string): Topic {
    return this.all.find((topic) => topic.name === name) ?? this._keep({ name, id: this._nextId() })
  }
}
