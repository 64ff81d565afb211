import type { ChooseMediaModel } from '@/models/content/media_models'
import { files } from '@/platform/files'
import { ChangeNotifier } from '@/platform/notifier'

/** The files chosen in the host's picker. They are copies, deleted once nobody needs them. */
export class ChooseMediaModelNoti extends ChangeNotifier {
  mediaModel?: ChooseMediaModel

  choosed(choice: ChooseMediaModel): void {
    if (!choice.data?.length) return
    if (this.mediaModel?.key === choice.key) this._deleteFilesExcept(choice.data)
    this.mediaModel = choice
    this.notifyListeners()
  }

  clear(): void {
    this._deleteFilesExcept([])
    this.mediaModel = undefined
  }

  private _deleteFilesExcept(kept: string[]): void {
    for (const path of this.mediaModel?.data ?? []) {
      if (!kept.includes(path)) _deleteFile(path).catch(console.warn)
    }
  }
}

async function _deleteFile(path: string): Promise<void> {
  // Never a folder, which `delete` would take with all that is in it.
  if (await files.exists(path)) await files.delete(path)
}
