// Made once before all tests, so that none spends its time on it.
import { makeAllSamples } from '../sandbox/media/samples.ts'
import { samplePhotos } from '../sandbox/storage/sample_photos.ts'

export async function setup(): Promise<void> {
  const videos = makeAllSamples()
  samplePhotos()
  await videos
}
