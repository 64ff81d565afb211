/*
 * Keeps the etag of a picture and the address it was loaded from, to be looked up by the picture's
 * url.
 */
import { DbProvider } from '@/db/db_provider'
import { type Fields, Model, text } from '@/platform/model'

export class EtagModel extends Model {
  etag?: string
  /** The address that the picture was loaded from. */
  loadUrl?: string

  /**
   * The row's url has no field here; a caller already knows it, having searched by it.
   */
  static fields: Fields<EtagModel> = { etag: text, loadUrl: text }
}

export class ImgEtagDaoProvider extends DbProvider {
  readonly table = 'kvletag'

  getEtagByUrl(url: string): Promise<EtagModel | undefined> {
    return this.first((row) => EtagModel.fromJson(row), { url })
  }

  async updateOrInsertEtag(
    url: string,
    etag: string | undefined,
    loadUrl: string | undefined,
  ): Promise<void> {
    await this.put({ url, etag, loadUrl })
  }
}
