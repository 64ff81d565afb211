/*
 * Holds at most one WebSocket and passes its text frames and its loss to the callbacks. Opening
 * drops the former socket first, and sending throws unless the connection is open.
 */
import { HostError } from '../host'

interface SocketEvents {
  onFrame(frame: string): void
  onLost(code: number, reason: string): void
}

/** The one push socket. One that the app closed or replaced reports nothing more. */
export class HostSocket {
  private _socket?: WebSocket

  constructor(private readonly _events: SocketEvents) {}

  open(url: string): void {
    this.close()
    try {
      this._socket = new WebSocket(url)
    } catch (error) {
      // The constructor throws on a malformed URL; the app hears of it as an ordinary loss.
      this._events.onLost(1006, String(error))
      return
    }
    this._socket.onmessage = ({ data }) => {
      if (typeof data === 'string') this._events.onFrame(data)
    }
    this._socket.onclose = ({ code, reason }) => this._events.onLost(code, reason)
  }

  send(frame: string): void {
    if (this._socket?.readyState !== WebSocket.OPEN) throw new HostError('not_connected')
    this._socket.send(frame)
  }

  close(): void {
    if (!this._socket) return
    // The close event comes later, so the handlers must go first.
    this._socket.onmessage = null
    this._socket.onclose = null
    this._socket.close()
    this._socket = undefined
  }
}
