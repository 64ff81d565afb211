/*
 * Pushes the phone binding route with no number passed along.
 */
import { G } from '@/utils/g'

export const PhoneBindView = {
  launch: () => G.pushNamedCallBack('/mobileBind'),
}
