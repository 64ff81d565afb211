import { IdStore } from './store.ts'

export interface Circle {
  id: number
  name: string
}

export interface Topic {
  id: number
  /** Without its "#" marks. */
  name: string
}

export class Circles extends IdStore<Circle> {
  readonly seeded = {
    football: this.add({ name: '杭州野球圈' }),
    basketball: this.add({ name: '篮球不打烊' }),
    gear: this.add({ name: '装备交流' }),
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
