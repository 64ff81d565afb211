/*
 * Keeps values as JSON files, one for each name. Saving, reading and deleting all get their path
 * from getSaveJsonFilePath, so a value is found again only under the name it was saved with.
 */
import { files } from '@/platform/files'
import { Platform } from '@/platform/host'
import { isJson, type Json } from '@/platform/model'

/** Saved replies. They can be fetched again, so nothing here fails. */
export class JsonTool {
  static getSaveJsonFilePath(name = 'tempJson'): string {
    return `${Platform.isIOS ? files.documentsDir : files.temporaryDir}/${name}.json`
  }

  static async createJsonFlie(name: string, value: unknown): Promise<void> {
    try {
      await files.write(JsonTool.getSaveJsonFilePath(name), JSON.stringify(value))
    } catch (error) {
      console.warn(`Could not save ${name}`, error)
    }
  }

  static async getJsonByFileName(name: string): Promise<Json | undefined> {
    try {
      const value = JSON.parse(await (await files.read(JsonTool.getSaveJsonFilePath(name))).text())
      // Text can be valid JSON and still be no use to callers: a saved [1] parses, but reads as
      // undefined, like a missing file.
      return isJson(value) ? value : undefined
    } catch {
      return undefined
    }
  }

  static async delJsonFile(name: string): Promise<void> {
    await files.delete(JsonTool.getSaveJsonFilePath(name)).catch(console.warn)
  }
}
