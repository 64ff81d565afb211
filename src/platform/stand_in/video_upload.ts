import { files } from '../files'
import { HostError } from '../host'
import type { Methods, Report } from './methods'

/** The local service's upload signature is the address to post to, in Base64. */
export function videoUploadMethods(report: Report): Methods {
  return {
    async upload_video({ signature, videoPath }: { signature: string; videoPath: string }) {
      const response = await fetch(new URL(atob(signature)), {
        method: 'POST',
        body: await files.read(videoPath),
      })
      if (!response.ok) throw new HostError('unavailable', `HTTP ${response.status}`)
      report('event', { method: 'uploadProgress', value: 1 })
      return response.text()
    },
  }
}
