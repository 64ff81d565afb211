let _last = 0

/** Tells which of two things came first, whatever the phone's clock does: the later has the greater number. */
export function nextMoment(): number {
  _last += 1
  return _last
}

/**
 * Answers what tells the milliseconds since. The phone's clock may be set back, and the other one may stand still while
 * the phone sleeps. Where sleep needn't count, `performance.now()` does.
 */
export function stopwatch(): () => number {
  const [date, run] = [Date.now(), performance.now()]
  return () => Math.max(Date.now() - date, performance.now() - run)
}
