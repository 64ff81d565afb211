// Vitest's global set-up: on a fresh checkout no test has to wait for a sample video.
export { makeAllSamples as setup } from '../sandbox/media/samples.ts'
