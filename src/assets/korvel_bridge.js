// The web pages' end of the bridge to the app. See docs/bridge.md.
;(() => {
  // The page's own window setting goes before the script tag's data attribute. Either one is a
  // single text with spaces between the origins.
  const listed = window.KORVEL_APP_ORIGINS ?? document.currentScript?.dataset.appOrigins ?? ''
  const parentOrigin = location.ancestorOrigins?.[0]
  // Where the browser names the parent's origin, only an equal entry stays. Where it doesn't, an
  // origin is compared with itself, so the whole list stays.
  const appOrigins = listed.split(' ').filter((origin) => origin && origin === (parentOrigin ?? origin))
  // `whereAmI` is itself one of the channels set below, so finding it means that a bridge is
  // already in place.
  if (parent === window || appOrigins.length === 0 || window.whereAmI) return

  const CHANNELS = `matchBg getData getQrCode showShareMenu showMatchTicket backOff linkView openAppView
    changeAppBarTitle jumpToWeChatCustomerService chooseLogo setAppStatusFontColor whereAmI requestModalServer
    gotoThrirdPlatform callingExternalBrowser openWxMp saveImage downloadFile compAlbumManage appOrientations
    refreshUserInfo venueVideoDownload updateVenueVideoDownloadStatus`.split(/\s+/)

  // The browser delivers a message only when the parent has the origin given, so trying several
  // candidates reaches just the matching one.
  function send(message) {
    for (const origin of appOrigins) parent.postMessage(message, origin)
  }
  const reportAddress = () => send({ korvel: 'address', url: location.href })

  for (const channel of CHANNELS) {
    window[channel] = {
      postMessage: (text) => send({ korvel: 'message', channel, text: String(text ?? '') }),
    }
  }

  // Walks a dotted name from `window` and keeps the owner as `this`: `a.b.c` calls `c` on
  // `window.a.b`. A missing step ends in undefined instead of an error.
  function call(name, args) {
    const path = name.split('.')
    const last = path.pop()
    const owner = path.reduce((object, key) => object?.[key], window)
    const target = owner?.[last]
    // These would run their argument as script.
    if (typeof target !== 'function' || /^(eval|Function|setTimeout|setInterval)$/.test(target.name)) return
    return target.apply(owner, args)
  }

  addEventListener('message', ({ source, origin, data }) => {
    if (source !== parent || !appOrigins.includes(origin)) return
    if (data?.korvel === 'hello') reportAddress()
    if (data?.korvel !== 'call') return
    let result
    try {
      result = call(data.name, data.args)
    } finally {
      // Being in `finally`, this answers a call that threw as well, with the text `undefined`, so
      // the app isn't left waiting. A call without an id gets no answer.
      if (data.id) send({ korvel: 'result', id: data.id, text: String(result) })
    }
  })

  // An entry in the frame's history would swallow the user's Back.
  const replaceState = history.replaceState.bind(history)
  // Both names now replace the current entry. Neither fires `hashchange`, so the address is
  // reported here.
  history.pushState = history.replaceState = (...args) => {
    replaceState(...args)
    reportAddress()
  }
  addEventListener('hashchange', reportAddress)

  addEventListener('click', (event) => {
    const link = event.target.closest?.('a[href]')
    if (!link || event.defaultPrevented || link.protocol === 'javascript:') return
    event.preventDefault()
    // From `/a#x`, a link to `/a#y` stays in the page: it adds no history entry, and `hashchange`
    // reports the new address. Other links go to the app.
    const isSameDocument = link.href.includes('#') && link.href.split('#')[0] === location.href.split('#')[0]
    if (isSameDocument) location.replace(link.href)
    else send({ korvel: 'link', url: link.href })
  })
})()
