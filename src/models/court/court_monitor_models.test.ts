/*
 * Checks where a recording's bar lies on the chosen day's timeline, and which fields a camera
 * reads and writes.
 */
import { expect, it } from 'vitest'
import { TimeTool } from '@/utils/text/time_tool'
import { CourtMonitoringVideoListModel, CourtMonitorListModel, DayEdge } from './court_monitor_models'

const DAY = '2026-05-09'
const seconds = (time: string) => TimeTool.dateToEpoch(time) / 1000

// In the first row the recording starts 30 minutes before midnight, so the offset is 1,800,000 ms
// and the bar runs from 0 to 1800 s. In the second the day ends at 23:59:59, which leaves 1799 s.
it.each([
  ['2026-05-08 23:30:00', '2026-05-09 00:30:00', DayEdge.beganBefore, 1_800_000, 0, 1800],
  ['2026-05-09 23:30:00', '2026-05-10 00:30:00', DayEdge.runsOn, 1_799_000, 84_600, 1799],
  ['2026-05-09 12:00:00', '2026-05-09 13:00:00', DayEdge.within, 0, 43_200, 3600],
])('a recording from %s to %s lies on the day', (from, to, edge, offset, start, length) => {
  const video = CourtMonitoringVideoListModel.of({ begin: seconds(from), end: seconds(to) })
  video.placeInDay(DAY)
  expect([video.dayEdgeKind, video.dayEdgeOffsetMs]).toEqual([edge, offset])
  // A day spans 86,399 s here, from 00:00:00 to 23:59:59.
  expect(video.startProportion).toBeCloseTo(start / 86_399, 9)
  expect(video.videoProportion).toBeCloseTo(length / 86_399, 9)
})

it('a camera that was read has no texts for a clip, and writes only what the server knows', () => {
  const camera = CourtMonitorListModel.fromJson({ deviceId: 'a', videoList: [{ begin: 1, end: 2 }] })
  // Reading replaces the initial text with an empty one; only a newly constructed camera keeps it.
  expect([camera.payTicket, new CourtMonitorListModel().payTicket]).toEqual(['', '-球票'])
  expect(Object.keys(camera.toJson())).toEqual(
    'deviceId channelId cameraPic deviceName deviceStatus updateTime date videoList'.split(' '),
  )
})
