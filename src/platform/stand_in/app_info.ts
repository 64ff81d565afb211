import { version } from '../../../package.json'

/** The app that the stand-in claims to be. */
export const APP = {
  id: 'co.korvel.browser',
  version,
  /** 1.2.3 is 10203. */
  versionInt: version.split('.').reduce((sum, step) => sum * 100 + Number.parseInt(step, 10), 0),
}
