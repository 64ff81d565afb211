/*
 * Sets the allowed screen orientation and the visibility of the system bars. A turn is first told
 * to setLandscape, then to the host: IOSTool gets just landscape or not, other platforms get a
 * list of orientations.
 */
import { Platform } from '@/platform/host'
import { setLandscape } from '@/platform/landscape'
import { type Orientation, System } from '@/platform/system'
import { IOSTool } from './ios_tool'

/**
 * The index is the direction code, and the halves are portrait and landscape, so the order
 * matters.
 */
const DIRECTIONS: Orientation[] = ['portraitUp', 'portraitDown', 'landscapeLeft', 'landscapeRight']

export class OrientationTool {
  static async setPreferredOrientations(landscape: boolean): Promise<void> {
    setLandscape(landscape)
    if (Platform.isIOS) await IOSTool.orientation(landscape)
    else await System.setOrientations(landscape ? DIRECTIONS.slice(2) : DIRECTIONS.slice(0, 2))
  }

  static async switchFullScreen(fullScreen: boolean): Promise<void> {
    await System.setSystemBars(fullScreen ? 'none' : 'all')
  }

  /** 0 portrait up, 1 portrait down, 2 landscape left, 3 landscape right. */
  static async setPreferredOrientationsDirection(code: number | undefined): Promise<void> {
    if (code === undefined) return
    const landscape = code === 2 || code === 3
    if (Platform.isIOS) return OrientationTool.setPreferredOrientations(landscape)
    // Codes outside 0 to 3 change nothing here; iOS has already taken them as portrait.
    if (!DIRECTIONS[code]) return
    setLandscape(landscape)
    await Promise.all([
      System.setSystemBars(landscape ? 'none' : 'top'),
      System.setOrientations([DIRECTIONS[code]]),
    ])
  }
}
