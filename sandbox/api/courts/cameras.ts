/*
 * Answers for the cameras at a court: which there are, their live picture, what they recorded and
 * what a clip of it costs. A client gets a deviceId from the list of cameras and passes it to the
 * other calls, which refuse an unknown one. Playing addresses are signed for the caller's world
 * before they are returned.
 */
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { liveUrl, videoCoverUrl } from '../../media/samples.ts'
import { signAddress } from '../../media/signing.ts'
import { timeText } from '../../world/dates.ts'
import { cameraById, camerasOf, recordingAt, recordingsOf } from '../../world/recordings.ts'

function requireCamera(call: Call) {
  const camera = cameraById(call.world, call.text('deviceId'))
  if (!camera) throw new Refusal('摄像机不存在')
  return camera
}

/** What a clip costs: two tickets for each minute begun. */
export function clipPrice(startTime: string, endTime: string): number {
  const seconds = (Date.parse(endTime) - Date.parse(startTime)) / 1000
  // The condition is negated so that an unreadable time, which makes the length NaN, is refused as
  // well. Accepted lengths run from 15 seconds to three hours, both included.
  if (!(seconds >= 15 && seconds <= 10_800)) throw new Refusal('视频时长有误')
  // A clip of 61 seconds has begun its second minute, so it costs 4 tickets.
  return Math.ceil(seconds / 60) * 2
}

export const handlers: Handlers = {
  GetCamera(call) {
    const court = call.world.courts.byId(call.int('stadiumID'))
    if (!court) return []
    // The first camera gets a different cover from the rest. An online camera was updated a minute
    // ago, an offline one 1500 minutes ago, which is 25 hours.
    return camerasOf(court).map(({ deviceId, channelId, name, isOnline }, n) => ({
      deviceId,
      channelId,
      deviceName: name,
      deviceStatus: isOnline ? 0 : 1,
      cameraPic: videoCoverUrl(call.origin, n ? 'long' : 'replay'),
      updateTime: timeText(Date.now() - (isOnline ? 1 : 1500) * 60_000),
    }))
  },

  GetLiveUrl(call) {
    const { deviceId, isOnline } = requireCamera(call)
    if (!isOnline) throw new Refusal('摄像机已离线')
    const address = liveUrl(call.origin, `camera${deviceId.replace('-', 'x')}`)
    return { flv: signAddress(call.world, address).replace('.m3u8', '.flv') }
  },

  GetRecordTime(call) {
    const { deviceId } = requireCamera(call)
    const list = recordingsOf(call.requireText('startTime')).map(({ begin, end }) => ({
      recordId: `${deviceId}-${begin}`,
      begin,
      end,
    }))
    return [{ deviceId, list }]
  },

  GetTimerRecord(call) {
    // Called only for its refusal: the recording is found by its start time alone, whichever
    // camera is asked for.
    requireCamera(call)
    const recording = recordingAt(Date.parse(call.requireText('startTime')))
    if (!recording) throw new Refusal('录像不存在')
    // The recording's length, end minus begin, is part of the address, so recordings of equal
    // length share one before signing.
    const address = `${call.origin}/media/recording/camera-${recording.end - recording.begin}.m3u8`
    return { url: signAddress(call.world, address) }
  },

  GetTicketByVideoTime: (call) => ({
    ticket: clipPrice(call.requireText('startTime'), call.requireText('endTime')),
  }),
}

export const showcase: Handlers = {
  camera({ world }) {
    const [{ deviceId, channelId, name }] = camerasOf(world.courts.seeded.park.court)
    return { deviceId, channelId, deviceName: name, deviceStatus: 0 }
  },
}
