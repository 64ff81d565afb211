import type { Content } from './contents.ts'
import { idCounter } from './ids.ts'
import type { User } from './users.ts'

/** The rows of the message centre. */
export const NoticeType = { system: 0, audit: 1, comment: 2, like: 3, follow: 4 } as const

/** For one user. */
export interface Notice {
  id: string
  to: User
  type: number
  text: string
  /** Absent when it is the service that speaks. */
  from?: User
  /** What was commented on or liked. */
  about?: Content
  time: number
  isRead?: boolean
}

/** For everyone, shown when the app starts. */
export interface Announcement {
  id: string
  title: string
  webUrl?: string
  time: number
}

/** Lists are newest first. */
export class Notices {
  readonly announcements: Announcement[] = []
  private _all: Notice[] = []
  private readonly _nextId = idCounter('notice')

  of(user: User): Notice[] {
    return this._all.filter((notice) => notice.to === user)
  }

  send(to: User, type: number, text: string, from?: User, about?: Content): void {
    if (from === to) return
    // Taken back and done again, a like or a follow is still one.
    const isOnce = type === NoticeType.like || type === NoticeType.follow
    const isSame = (one: Notice) =>
      one.to === to && one.type === type && one.from === from && one.about === about
    if (isOnce) this._all = this._all.filter((one) => !isSame(one))
    this.add({ to, type, text, from, about, time: Date.now() })
  }

  add(notice: Omit<Notice, 'id'>): void {
    this._all.unshift({ ...notice, id: String(this._nextId()) })
    this._all.sort((a, b) => b.time - a.time)
  }

  announce(title: string, webUrl?: string): Announcement {
    const announcement = { id: String(this._nextId()), title, webUrl, time: Date.now() }
    this.announcements.unshift(announcement)
    return announcement
  }
}
