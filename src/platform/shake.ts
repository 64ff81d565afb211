const GRAVITY = 9.80665
const SHAKE_G = 1.8
const PAUSE_MS = 500

/** Answers the function that stops listening. A device without the sensor never shakes. */
export function listenToShakes(onShake: () => void): () => void {
  let lastShake = Date.now()
  function onMotion({ accelerationIncludingGravity: pull }: DeviceMotionEvent): void {
    const g = Math.hypot(pull?.x ?? 0, pull?.y ?? 0, pull?.z ?? 0) / GRAVITY
    if (g <= SHAKE_G || Date.now() - lastShake < PAUSE_MS) return
    lastShake = Date.now()
    onShake()
  }
  globalThis.addEventListener?.('devicemotion', onMotion)
  return () => globalThis.removeEventListener?.('devicemotion', onMotion)
}
