import { bool, type Fields, int, list, Model, rawList, real, text } from '@/platform/model'

/** What the client writes on the push socket: `JSON.stringify` gives the frame. */
export class MatWebSocketOperCommand extends Model {
  /** "JoinGroup" or "QuitGroup". */
  command?: string
  /** The kind of push, a `WebSocketAction`. */
  action?: string
  timestamp?: number
  iDs?: string[]

  static fields: Fields<MatWebSocketOperCommand> = {
    command: text.key('Command'),
    action: text.key('Action'),
    timestamp: int.key('Timestamp'),
    iDs: list(text).key('IDs'),
  }
}

/** The envelope of a push. */
export class SocketPushModel extends Model {
  action?: string
  /** Items of the form `{ dataID, data }`: the group's id and the payload. */
  data?: unknown[]
  severTime?: number

  static fields: Fields<SocketPushModel> = {
    action: text,
    data: rawList,
    severTime: real,
  }
}

/** A request to the iOS host's socket. */
export class WsEvent extends Model {
  /** 0 opens the socket at the address `msg`, 1 closes it, 2 sends the frame `msg`. */
  type?: number
  msg?: string

  static fields: Fields<WsEvent> = {
    type: int,
    msg: text,
  }
}

/** An event of the Android host's socket. */
export class WSEventModel extends Model {
  /** 1 the frame `message` arrived, 2 the socket closed or failed. */
  type?: number
  message?: string
  code?: number
  reason?: string
  remote?: boolean
  error?: string

  static fields: Fields<WSEventModel> = {
    type: int,
    message: text,
    code: int,
    reason: text,
    remote: bool,
    error: text,
  }
}
