/*
 * Keeps the push sockets of the apps and sends them news by group. A client connects with a key
 * from `issueKey`, is told its session id, and joins groups either through `join` with that id or
 * by a command over the socket. `push` then reaches whoever is in the group at that moment;
 * nothing is stored for later.
 */
import { randomUUID } from 'node:crypto'
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { type WebSocket, WebSocketServer } from 'ws'
import { Params } from './call.ts'
import { parseBody, toJsonText } from './http.ts'

/**
 * Matched against the raw URL, still percent-encoded. The one captured part is the key.
 */
const ADDRESS = /^\/socket\/%7B%22Action%22:%22(?:Android|IOS)%22%7D\/([\w-]+)$/

interface Session {
  socket: WebSocket
  groups: Set<string>
}

/** The push socket: registered sessions, and the groups (a push kind and an id) that they have joined. */
export class PushHub {
  private readonly _server = new WebSocketServer({ noServer: true })
  /**
   * Keys aren't removed on use, so a client can connect again with the one it has.
   */
  private readonly _keys = new Set<string>()
  private readonly _sessions = new Map<string, Session>()

  issueKey(): string {
    const key = randomUUID()
    this._keys.add(key)
    return key
  }

  upgrade(req: IncomingMessage, socket: Duplex, head: Buffer): void {
    const key = ADDRESS.exec(req.url ?? '')?.[1]
    if (key && this._keys.has(key)) {
      this._server.handleUpgrade(req, socket, head, (opened) => this._register(opened))
      return
    }
    // There is no response object at an upgrade, so the refusal is written by hand. Without the
    // listener, an error on this socket would be thrown as an uncaught exception.
    socket.on('error', () => socket.destroy())
    socket.end('HTTP/1.1 401 Unauthorized\r\nConnection: close\r\n\r\n')
  }

  /** False when no open socket has that session id. */
  join(sessionId: string, kind: string, id: string | number): boolean {
    const session = this._sessions.get(sessionId)
    session?.groups.add(groupName(kind, id))
    return session !== undefined
  }

  memberCount(kind: string, id: string | number): number {
    return this._members(kind, id).length
  }

  /** One envelope with one item for each frame: clients read no further. */
  push(kind: string, id: string | number, data: unknown): void {
    const members = this._members(kind, id)
    if (members.length === 0) return
    // Built once and sent to all members. The id goes out as text, whether it came as 7 or '7';
    // both name the same group.
    const frame = toJsonText([{ action: kind, data: [{ dataID: String(id), data }], severTime: Date.now() }])
    for (const { socket } of members) socket.send(frame)
  }

  /** Cuts every connection without a goodbye, as a lost network would. */
  dropAll(): void {
    for (const { socket } of this._sessions.values()) socket.terminate()
    // Cleared at once and not only when the close events arrive, so `memberCount` is 0 right
    // after.
    this._sessions.clear()
  }

  close(): void {
    this.dropAll()
    this._server.close()
  }

  private _members(kind: string, id: string | number): Session[] {
    const name = groupName(kind, id)
    return [...this._sessions.values()].filter((session) => session.groups.has(name))
  }

  private _register(socket: WebSocket): void {
    const sessionid = randomUUID()
    const session = { socket, groups: new Set<string>() }
    // Stored before the id is sent below, so a client that answers at once with `join` is found.
    this._sessions.set(sessionid, session)
    socket.on('message', (frame) => obey(session, String(frame)))
    socket.on('error', () => socket.terminate())
    socket.on('close', () => this._sessions.delete(sessionid))
    socket.send(JSON.stringify({ sessionid, RegStatus: 'true' }))
  }
}

const groupName = (kind: string, id: unknown) => `${kind}:${id}`

/**
 * Carries out one command from a client. A frame that makes no sense is logged, cut to 200
 * characters, and the connection stays open.
 */
function obey({ groups }: Session, frame: string): void {
  try {
    const command = new Params(parseBody(frame))
    const verb = command.requireText('Command')
    // All names are built before a group changes, so a command without its action changes nothing.
    const names = command.list('IDs').map((id) => groupName(command.requireText('Action'), id))
    if (verb === 'JoinGroup') for (const name of names) groups.add(name)
    else if (verb === 'QuitGroup') for (const name of names) groups.delete(name)
    else throw new Error(verb)
  } catch {
    console.warn(`[sandbox] not a socket command: ${frame.slice(0, 200)}`)
  }
}
