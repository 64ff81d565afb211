/*
 * Times how long 1,000 full match records take to become models, with the median of seven rounds
 * and the first round printed apart.
 */
import { fullSample } from '@test/record_samples'
import { expect, test } from 'vitest'
import { MatDataModel } from '@/models/match/mat_data_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'

const MATCHES = 1000
const BUDGET_MS = 50

test('reading a list of full match records', () => {
  const sample = fullSample(MatInfoDataModel)
  const reply = JSON.stringify({
    matchInfos: Array.from({ length: MATCHES }, (_, matchID) => ({ ...sample, matchID })),
  })

  const times = Array.from({ length: 7 }, () => {
    // Parsed afresh for each round and before the clock starts, so that only the conversion is
    // timed and no round gets objects already used.
    const json = JSON.parse(reply)
    const start = performance.now()
    const day = MatDataModel.fromJson(json)
    const took = performance.now() - start
    expect(day.matchInfos).toHaveLength(MATCHES)
    return took
  })

  const median = times.toSorted((a, b) => a - b)[3]
  process.stdout.write(
    `${MATCHES} full match records: ${median.toFixed(1)} ms, the first time ${times[0].toFixed(1)} ms (budget ${BUDGET_MS} ms)\n`,
  )
})
