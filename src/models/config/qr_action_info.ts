import { Struct } from '@/platform/model'

function _integer(value: string | undefined): number | undefined {
  return /^-?\d+$/.test(value ?? '') ? Number(value) : undefined
}

/** What a scanned web address asks for. */
export class QRActionInfo extends Struct {
  stype?: number
  id?: number
  /** 10 grants the management of a match, 11 a role in a competition. */
  act?: number
  /** The token that proves the grant. */
  tk?: string
  cf?: string
  url?: string

  static fromUrl(address: string): QRActionInfo {
    const query = new URLSearchParams(/^[^?#]*\?([^#]*)/.exec(address)?.[1])
    const { stype, id, act, tk, cf, url } = Object.fromEntries(query)
    return QRActionInfo.of({ stype: _integer(stype), id: _integer(id), act: _integer(act), tk, cf, url })
  }
}
