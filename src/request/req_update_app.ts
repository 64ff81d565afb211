/*
 * Loads the app's version file for iOS or Android from storage and turns its `data` into a model.
 */
import { settings } from '@/common/settings'
import { UpdateAppAndroidModel, UpdateAppIOSModel } from '@/models/config/update_app_models'

async function _load(path: string) {
  // The current time in the query makes the URL new, so an HTTP cache has no copy of it.
  const response = await fetch(`${settings.storageUrl}dnwe/${path}?${Date.now()}`)
  const file = await response.json()
  // Without both code 200 and status 1 the file counts as having no data.
  return file?.code === 200 && file.status === 1 ? file.data : undefined
}

/** The version files are static, so their requests aren't signed. They fail on a broken file. */
export class ReqUpdateApp {
  static async loadIOSUpdateData(): Promise<UpdateAppIOSModel | undefined> {
    const data = await _load('IOS/kvlApp.json')
    return data ? UpdateAppIOSModel.fromJson(data) : undefined
  }

  static async loadAndroidUpdateData(): Promise<UpdateAppAndroidModel | undefined> {
    const data = await _load('updateKvl.json')
    return data ? UpdateAppAndroidModel.fromJson(data) : undefined
  }
}
