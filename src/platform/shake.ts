import { ACCELEROMETER_CHANNEL } from './channel_names'
import { EventChannel, Platform } from './host'

const GRAVITY = 9.80665
const SHAKE_G = 1.8
const PAUSE_MS = 500

/** In m/s². */
type Sample = Pick<DeviceMotionEventAcceleration, 'x' | 'y' | 'z'> | null

/** On iOS a page hears nothing before the user has tapped and agreed, so the host passes the samples on. */
function _listenToSamples(listener: (sample: Sample) => void): () => void {
  if (Platform.isIOS) return new EventChannel<Sample>(ACCELEROMETER_CHANNEL).listen(listener)
  const onMotion = (event: DeviceMotionEvent) => listener(event.accelerationIncludingGravity)
  globalThis.addEventListener?.('devicemotion', onMotion)
  return () => globalThis.removeEventListener?.('devicemotion', onMotion)
}

/** Answers the function that stops listening. A device without the sensor never shakes. */
export function listenToShakes(onShake: () => void): () => void {
  let lastShake = performance.now()
  return _listenToSamples((pull) => {
    const g = Math.hypot(pull?.x ?? 0, pull?.y ?? 0, pull?.z ?? 0) / GRAVITY
    if (g <= SHAKE_G || performance.now() - lastShake < PAUSE_MS) return
    lastShake = performance.now()
    onShake()
  })
}
