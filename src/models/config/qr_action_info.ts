import { tryParseInteger } from '@/platform/loose'
import { Struct } from '@/platform/model'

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
    return QRActionInfo.of({
      stype: tryParseInteger(stype),
      id: tryParseInteger(id),
      act: tryParseInteger(act),
      tk,
      cf,
      url,
    })
  }
}
