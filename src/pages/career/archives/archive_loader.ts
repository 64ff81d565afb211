import { Loader, type LoadOptions } from '@/components/lists/loader'
import type { Reply } from '@/request/reply'

interface Options<T> extends Pick<LoadOptions, 'shows'> {
  load(): Promise<Reply>
  read(reply: Reply): T | undefined
  onLoaded?(archive: T): void
}

/**
 * An archive of the user's. A refused reload leaves it as it is shown. One without an answer after a change takes it
 * away: it would be the old one, and in its place the user can try again.
 */
export class ArchiveLoader<T> extends Loader<T> {
  constructor({ load, read, ...options }: Options<T>) {
    super({
      // The request says itself what is wrong, also without a network.
      failure: '',
      worksOffline: true,
      isOwn: true,
      ...options,
      request: async (isQuiet) => {
        const reply = await load()
        if (isQuiet ? reply.ok : reply.okOrToast()) return reply.hasData ? read(reply) : undefined
        return reply.code === undefined ? undefined : this.value
      },
    })
  }

  protected didLoad(archive: T | undefined): void {
    if (archive !== undefined) super.didLoad(archive)
    else if (this.isOld()) this.value = undefined
  }
}
