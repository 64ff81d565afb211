import type { CastDeviceInfoModel } from '@/models/live/cast_models'
import { G } from '@/utils/g'

/** The `device` of a `CastDeviceInfoModel`. A TV that the host found has none. */
interface Renderer {
  stop(): Promise<void>
}

export class DlnaUtils {
  static async stopCast({ device }: CastDeviceInfoModel): Promise<void> {
    try {
      await (device as Renderer | undefined)?.stop()
    } catch (error) {
      G.toast((error as Error).message)
    }
  }
}
