import { Refusal } from '../core/call.ts'
import type { ClipName, Shelf } from '../media/samples.ts'
import type { Circle, Topics } from './circles.ts'
import type { Competition } from './competitions.ts'
import { idCounter } from './ids.ts'
import type { Match } from './matches.ts'
import type { Organisation } from './organisations.ts'
import type { Player } from './players.ts'
import type { Team } from './teams.ts'
import type { User } from './users.ts'

export type ContentKind = 'article' | 'pictures' | 'video' | 'shortVideo'

/** What a post is tied to. */
export type Subject =
  | { kind: 'match'; target: Match }
  | { kind: 'competition'; target: Competition }
  | { kind: 'team'; target: Team }
  | { kind: 'player'; target: Player }
  | { kind: 'organisation'; target: Organisation }
  | { kind: 'circle'; target: Circle }

export interface UploadedVideo {
  url: string
  cover: string
  seconds: number
}

/** A part of a post's body. */
export type Block =
  | { html: string }
  | { scene: string }
  | { sticker: string }
  | { clip: ClipName; caption?: string }
  | { video: UploadedVideo; caption?: string }

interface Posted {
  id: string
  author: User
  time: number
  likedBy: Set<User>
}

export interface Content extends Posted {
  kind: ContentKind
  title: string
  topic?: string
  /** One picture for each: drawn from its name, or uploaded to its address. */
  scenes: string[]
  /** Shown in place of the pictures. */
  video?: { clip: ClipName; shelf?: Shelf } | UploadedVideo
  /** Without one, the pictures or the video are the body. */
  body?: Block[]
  about?: Subject
  /** A notice of the competition that it is about. It is in no other feed. */
  isNotice?: boolean
  /** Where an article was taken from. */
  source?: string
  /** Until it has passed, only its author sees it. */
  review?: 'pending' | 'refused'
}

export interface Comment extends Posted {
  /** Of a content, or of anything else that takes comments. */
  contentId: string
  /** Of a reply. */
  parent?: Comment
  text: string
  /** The scene of a picture under the text. */
  scene?: string
  /** The name of a GIF under the text. */
  sticker?: string
  isDeleted?: boolean
}

/** Without a time it is posted now. */
type Draft<T extends Posted> = Omit<T, 'id' | 'time' | 'likedBy'> & { time?: number; likedBy?: User[] }

/** What users have published, with its comments and likes. Lists are newest first. */
export class Contents {
  readonly all: Content[] = []
  private readonly _comments: Comment[] = []
  private readonly _nextContentId = idCounter('content')
  private readonly _nextCommentId = idCounter('comment')
  private readonly _topics: Topics
  shortVideosServed = 0

  constructor(topics: Topics) {
    this._topics = topics
  }

  /** All but the notices and what has not passed its review. */
  get posts(): Content[] {
    return this.all.filter(({ isNotice, review }) => !isNotice && !review)
  }

  /** Those about a match are also about its teams and its competition. */
  about(thing: Subject['target']): Content[] {
    return this.posts.filter(({ about }) => {
      const wider = about?.kind === 'match' ? [about.target.competition, ...about.target.teams] : []
      return [about?.target, ...wider].includes(thing)
    })
  }

  onTopic(name: string): Content[] {
    return this.posts.filter(({ topic }) => topic === name)
  }

  noticesOf(competition: Competition): Content[] {
    return this.all.filter(({ isNotice, about }) => isNotice && about?.target === competition)
  }

  get shortVideos(): Content[] {
    return this.all.filter(({ kind }) => kind === 'shortVideo')
  }

  /** Every call goes on where the last one ended, round and round. */
  nextShortVideos(count: number): Content[] {
    const all = this.shortVideos
    return all.slice(0, count).map(() => all[this.shortVideosServed++ % all.length])
  }

  require(id: string): Content {
    const content = this.all.find((one) => one.id === id)
    if (!content) throw new Refusal('内容不存在或已删除')
    return content
  }

  publish({ time = Date.now(), likedBy, ...draft }: Draft<Content>): Content {
    if (draft.topic) this._topics.named(draft.topic)
    return insert(this.all, { ...draft, id: String(this._nextContentId()), time, likedBy: new Set(likedBy) })
  }

  remove(content: Content): void {
    this.all.splice(this.all.indexOf(content), 1)
  }

  requireComment(id: string): Comment {
    const comment = this._comments.find((one) => one.id === id)
    if (!comment) throw new Refusal('评论不存在')
    return comment
  }

  /** Without the replies. */
  commentsOn(contentId: string): Comment[] {
    return this._comments.filter((one) => one.contentId === contentId && !one.parent)
  }

  repliesTo(comment: Comment): Comment[] {
    return this._comments.filter((one) => one.parent === comment)
  }

  comment({ time = Date.now(), likedBy, ...draft }: Draft<Comment>): Comment {
    const id = String(this._nextCommentId())
    return insert(this._comments, { ...draft, id, time, likedBy: new Set(likedBy) })
  }

  toggleLike({ likedBy }: Content | Comment, user: User): void {
    if (!likedBy.delete(user)) likedBy.add(user)
  }
}

function insert<T extends Posted>(rows: T[], row: T): T {
  rows.unshift(row)
  rows.sort((a, b) => b.time - a.time)
  return row
}
