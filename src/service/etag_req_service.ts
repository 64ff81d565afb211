/*
 * Passes lookups and writes on to the database provider; the two writes run inside
 * reportingFailure, the lookup does not.
 */
import { type EtagModel, ImgEtagDaoProvider } from '@/dao/img_etag_dao_provider'
import { reportingFailure } from '@/db/write_failure'

/** The ETag that the server last sent for each picture. */
export class EtagReqService {
  private readonly _provider = new ImgEtagDaoProvider()

  getEtagByUrl(url: string): Promise<EtagModel | undefined> {
    return this._provider.getEtagByUrl(url)
  }

  async updateOrInsertEtag(
    url: string,
    etag: string | undefined,
    loadUrl: string | undefined,
  ): Promise<void> {
    // The result is awaited but not returned, while delete hands its boolean on to the caller.
    await reportingFailure(() => this._provider.updateOrInsertEtag(url, etag, loadUrl))
  }

  delete(): Promise<boolean> {
    return reportingFailure(() => this._provider.delete())
  }
}
