// Browsers send every name below "localhost" to this machine, so one port serves several origins.

const LOOPBACK = /\/\/(127\.0\.0\.1|(\w+\.)?localhost)(?=:|$)/

/** The base of the web app, as the app derives it from the service's origin. */
export const webUrl = (origin: string) => `${origin.replace(LOOPBACK, '//web.localhost')}/web/`

/** The address of a route of the web app. */
export const webAppUrl = (origin: string, route: string) => `${webUrl(origin)}tovaweb/index.html#${route}`

/** Somebody else's site. */
export const foreignUrl = (origin: string) => `${origin.replace(LOOPBACK, '//foreign.localhost')}/site/`

/** Where the app may be open when a page is asked for at this origin. */
export const appOrigins = (origin: string) =>
  ['127.0.0.1', 'localhost'].map((host) => origin.replace(LOOPBACK, `//${host}`))
