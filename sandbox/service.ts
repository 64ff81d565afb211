/*
 * Routes each HTTP request by the first segment of its path to the code that answers it, with one
 * World, made when the sandbox is created, behind the answers. The middleware first gives
 * allowOrigin and spoilTransfer the chance to end a request, then walks a chain of branches whose
 * order matters, since exact paths and posts must be caught before the broader match on their
 * area. What matches no branch goes to next. WebSocket upgrades do not pass through the
 * middleware, so attach listens for them on the server itself and hands those below /socket/ to
 * the world's hub.
 */
import type { EventEmitter } from 'node:events'
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Duplex } from 'node:stream'
import { miniProgramCode } from './api/app/mini_codes.ts'
import { versionFile } from './api/app/updates.ts'
import { answerCaptcha } from './captcha.ts'
import { controls } from './controls.ts'
import { answerApiCall } from './core/api_call.ts'
import { Call } from './core/call.ts'
import { allowOrigin } from './core/cors.ts'
import { originOf, parseBody, readBody, sendEnvelope, sendResource } from './core/http.ts'
import { serveMedia } from './media/serve.ts'
import { storedFile } from './storage/files.ts'
import { libraryFile } from './storage/library.ts'
import { sendDocument, spoilTransfer } from './storage/transfers.ts'
import { receiveUpload, uploadedFile } from './storage/uploads.ts'
import { videoParameters, webFacts } from './web/facts.ts'
import { feedbackPage } from './web/feedback.ts'
import { sampleCodesPage } from './web/sample_codes.ts'
import { foreignSite, webFile } from './web/serve.ts'
import { World } from './world/world.ts'

interface Options {
  /**
   * Reaches only answerApiCall, so the control, captcha, storage and web routes work without it.
   */
  signKey: string
  /** Where the app is open, besides the service's own origin. */
  appOrigins?: string[]
}

/** The local service with a fresh world: mount `middleware` and `attach` it to the same server. */
export function createSandbox({ signKey, appOrigins = [] }: Options) {
  const world = new World()

  // Reading and parsing happen inside the callback given to sendEnvelope, so a body that fails
  // there rejects that callback and not the middleware.
  const unsignedCall = async (req: IncomingMessage) =>
    new Call(parseBody(await readBody(req)), { world, origin: originOf(req), deviceID: '' })

  function middleware(req: IncomingMessage, res: ServerResponse, next: () => void): void {
    // A URL without a query leaves search undefined, which URLSearchParams takes as no parameters.
    const [path, search] = (req.url ?? '').split('?')
    // The path starts with a slash, so the first piece is empty and skipped: /storage/team/a.svg
    // gives area "storage" and name "team/a.svg". The name is still percent-encoded here.
    const [, area, ...steps] = path.split('/')
    const name = steps.join('/')

    // This stands before the routing, so it also covers requests that would end up in next.
    if (allowOrigin(req, res, appOrigins) || spoilTransfer(world, req, res)) return
    // An uploaded drawing may hold a script, which must not run in the app's or the web app's origin.
    if (area === 'storage') res.setHeader('content-security-policy', 'sandbox')

    // Has to come before the test for the api area, which would match this path too and answer
    // with an envelope instead of a resource.
    if (path === '/api/MiniProgramCode') {
      void miniProgramCode(world, new URLSearchParams(search)).then((code) => sendResource(req, res, code))
    } else if (area === 'api' || area === 'stat') {
      // The endpoint lacks the first segment, so /api/x and /stat/x both arrive as "x".
      const request = { req, endpoint: name, query: new URLSearchParams(search) }
      void sendEnvelope(res, () => answerApiCall(world, signKey, request))
    } else if (area === 'sandbox' && req.method === 'POST') {
      // Other methods below /sandbox/ match no later branch and fall through to next.
      void sendEnvelope(res, async () => controls.answer(name, await unsignedCall(req)))
    } else if (area === 'captcha') {
      // The captcha page runs in a frame that has no origin.
      res.setHeader('access-control-allow-origin', '*')
      void sendEnvelope(res, async () => answerCaptcha(name, await unsignedCall(req)))
    } else if (path === '/ping') void sendEnvelope(res, () => 'pong')
    else if (area === 'storage' && req.method === 'POST') receiveUpload(world, req, res)
    else if (area === 'storage')
      sendResource(
        req,
        res,
        uploadedFile(world, name) ?? libraryFile(name) ?? versionFile(world, name) ?? storedFile(name),
      )
    else if (area === 'documents') sendDocument(world, req, res, name)
    else if (area === 'media') void serveMedia(world, req, res)
    else if (path === '/web/feedback.html')
      sendResource(req, res, feedbackPage(world, new URLSearchParams(search)))
    else if (path === '/web/codes.html')
      void sampleCodesPage(originOf(req)).then((page) => sendResource(req, res, page))
    else if (path === '/web/facts' || path === '/web/video') {
      // A parameter given twice keeps its last value: a=1&a=2 becomes { a: '2' }.
      const params = Object.fromEntries(new URLSearchParams(search))
      const answer = name === 'facts' ? webFacts : videoParameters
      void sendEnvelope(res, () => answer(new Call(params, { world, origin: originOf(req), deviceID: '' })))
    } else if (area === 'web') sendResource(req, res, webFile(name, originOf(req), appOrigins))
    else if (area === 'site') sendResource(req, res, foreignSite())
    else next()
  }

  function attach(httpServer: EventEmitter): void {
    httpServer.on('upgrade', (req: IncomingMessage, socket: Duplex, head: Buffer) => {
      // Other upgrades are left untouched, not closed, so another listener on the same server can
      // still take them.
      if (req.url?.startsWith('/socket/')) world.hub.upgrade(req, socket, head)
    })
  }

  return { world, middleware, attach, close: () => world.close() }
}
