/*
 * Shortens large heat figures: 12,345 becomes 1.2W, while 9,999 stays whole.
 */
import { G } from '@/utils/g'

export const heatText = (heat = 0) => (heat > 9999 ? `${G.formatNumToStr(heat / 10000, 1)}W` : String(heat))
