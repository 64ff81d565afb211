let _last = 0

/** Tells which of two things came first, whatever the phone's clock does: the later has the greater number. */
export function nextMoment(): number {
  _last += 1
  return _last
}
