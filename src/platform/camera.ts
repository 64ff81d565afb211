import { HostError } from './host'
import { encodeImage } from './images'
import { System } from './system'

export interface CameraDescription {
  /** Empty until the browser has been allowed to use a camera. */
  id: string
  lensDirection: 'back' | 'front'
}

interface CameraOptions {
  enableAudio?: boolean
  /** The long side of the picture. */
  size?: number
}

/** The first that the browser can record in. */
const RECORDINGS = ['video/mp4', 'video/webm']

/** One for each direction, the back camera first. Never fails. */
export async function availableCameras(): Promise<CameraDescription[]> {
  const devices = (await navigator.mediaDevices?.enumerateDevices().catch(() => [])) ?? []
  const inputs = devices.filter(({ kind }) => kind === 'videoinput') as InputDeviceInfo[]
  const facing = (mode: string) => inputs.find((it) => it.getCapabilities?.().facingMode?.includes(mode))
  const back = facing('environment') ?? inputs[0]
  const front = [facing('user'), ...inputs].find((it) => it && it !== back)
  return [
    ...(back ? [{ id: back.deviceId, lensDirection: 'back' as const }] : []),
    ...(front ? [{ id: front.deviceId, lensDirection: 'front' as const }] : []),
  ]
}

/** One use of one camera. `CameraPreview` shows it; its owner must `dispose` of it. */
export class CameraController {
  stream?: MediaStream
  /** Plays the stream. Pictures are taken from it, and a scanner can read it. */
  readonly video = Object.assign(document.createElement('video'), { muted: true, playsInline: true })
  private _isDisposed = false
  private _recorder?: MediaRecorder
  private _recorded?: Promise<Blob>

  constructor(
    readonly description: CameraDescription = { id: '', lensDirection: 'back' },
    private readonly _options: CameraOptions = {},
  ) {}

  get isInitialized(): boolean {
    return !this._isDisposed && this.video.videoWidth > 0
  }

  /** Fails when the camera is refused, missing or busy. Without a microphone it goes on in silence. */
  async initialize(): Promise<void> {
    if ((await System.requestPermission('camera')) !== 'granted') throw new HostError('denied')
    const { id, lensDirection } = this.description
    const facingMode = lensDirection === 'back' ? 'environment' : 'user'
    const { enableAudio, size = 1920 } = this._options
    const shape = { width: { ideal: size }, height: { ideal: (size * 9) / 16 } }
    const video = { ...shape, ...(id ? { deviceId: { exact: id } } : { facingMode }) }
    const open = (audio: boolean) => navigator.mediaDevices.getUserMedia({ video, audio })
    const hasSound = enableAudio && (await System.requestPermission('microphone')) === 'granted'
    this.stream = await (hasSound ? open(true).catch(() => open(false)) : open(false))
    if (this._isDisposed) return this.dispose()
    this.video.srcObject = this.stream
    await this.video.play()
  }

  /** What the preview shows, as a JPEG. */
  async takePicture(): Promise<Blob> {
    const frame = await createImageBitmap(this.video)
    return encodeImage(frame, 'image/jpeg').finally(() => frame.close())
  }

  /** Also while it is paused. */
  get isRecordingVideo(): boolean {
    return this._recorder !== undefined
  }

  /** Fails where the browser can't record. */
  startVideoRecording(): void {
    if (!this.stream) throw new HostError('unavailable')
    const recorder = new MediaRecorder(this.stream, {
      mimeType: RECORDINGS.find((type) => MediaRecorder.isTypeSupported(type)),
    })
    // A camera that is unplugged ends the recording by itself.
    this._recorded = new Promise((resolve) => {
      recorder.ondataavailable = ({ data }) => resolve(data)
    })
    recorder.start()
    this._recorder = recorder
  }

  pauseVideoRecording(): void {
    this._recorder?.pause()
  }

  resumeVideoRecording(): void {
    this._recorder?.resume()
  }

  /** Answers one file, however often it was paused; nothing when nothing was being recorded. */
  async stopVideoRecording(): Promise<Blob | undefined> {
    const recorder = this._recorder
    this._recorder = undefined
    if (recorder && recorder.state !== 'inactive') recorder.stop()
    const recording = recorder && (await this._recorded)
    return recording?.size ? recording : undefined
  }

  dispose(): void {
    this._isDisposed = true
    this._recorder = undefined
    for (const track of this.stream?.getTracks() ?? []) track.stop()
    this.stream = undefined
    this.video.srcObject = null
  }
}
