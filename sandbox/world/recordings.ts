import type { Court } from './courts.ts'
import { dayAt, dayOf } from './dates.ts'
import type { World } from './world.ts'

export interface Camera {
  /** Starts with the court's id. */
  deviceId: string
  channelId: string
  name: string
  court: Court
  isOnline: boolean
}

/** Seconds since the epoch. */
export interface Recording {
  begin: number
  end: number
}

const DAYS_KEPT = 7
const EMPTY_DAY = -3
/** Hours of a day, with gaps. The last one runs into the next day. */
const HOURS = [
  [0.5, 1.5],
  [6, 7],
  [7, 8],
  [8, 9],
  [9, 10],
  [13, 14.5],
  [14.5, 16],
  [18, 19],
  [19, 20],
  [20, 21],
  [23.5, 24.5],
]

/** The court without fields has none, and the last camera of the largest is offline. */
export function camerasOf(court: Court): Camera[] {
  const fields = court.fields.slice(0, 3)
  return fields.map(({ name }, n) => ({
    deviceId: `${court.id}-${n + 1}`,
    channelId: '0',
    name: `${name}摄像机`,
    court,
    isOnline: n < 2,
  }))
}

export function cameraById(world: World, deviceId: string | undefined): Camera | undefined {
  const court = world.courts.byId(Number(deviceId?.split('-')[0]))
  return court && camerasOf(court).find((camera) => camera.deviceId === deviceId)
}

function recordings(): Recording[] {
  const all = Array.from({ length: DAYS_KEPT + 1 }, (_, ago) => -ago).flatMap((day) =>
    HOURS.filter(([, to]) => day !== EMPTY_DAY && (to < 24 || day !== EMPTY_DAY - 1)).map(([from, to]) => ({
      begin: dayAt(day, from) / 1000,
      end: dayAt(day, to) / 1000,
    })),
  )
  return all.filter(({ end }) => end * 1000 <= Date.now())
}

/** Those that touch the day "yyyy-MM-dd". */
export function recordingsOf(day: string): Recording[] {
  const [year, month, date] = (dayOf(day) ?? '').split('-').map(Number)
  const from = new Date(year, month - 1, date).getTime() / 1000
  const to = new Date(year, month - 1, date + 1).getTime() / 1000
  return recordings().filter(({ begin, end }) => begin < to && end > from)
}

export const recordingAt = (time: number) =>
  recordings().find(({ begin, end }) => begin * 1000 <= time && time < end * 1000)
