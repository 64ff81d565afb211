const _plain = (text: string) => new Blob([text], { type: 'text/plain' })

/** Pages served without TLS have only the old way. */
function _copySelection(text: string): boolean {
  const field = document.body.appendChild(document.createElement('textarea'))
  field.readOnly = true
  field.value = text
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  return copied
}

/**
 * Answers whether the text is on the clipboard. Safari copies for nothing but a tap, so text that takes time to get
 * is given as a promise, right away.
 */
export async function copyText(text: string | Promise<string>): Promise<boolean> {
  try {
    const { clipboard } = navigator
    if (typeof text === 'string') await clipboard.writeText(text)
    else await clipboard.write([new ClipboardItem({ 'text/plain': text.then(_plain) })])
    return true
  } catch {
    return Boolean(globalThis.document) && _copySelection(await text)
  }
}

/** For a long press. Safari doesn't copy before the finger has been lifted. */
export async function copyHeldText(text: string): Promise<boolean> {
  const lifted = new Promise((resolve) => {
    for (const type of ['touchend', 'mouseup']) addEventListener(type, resolve, { capture: true, once: true })
  })
  if (await copyText(text)) return true
  await lifted
  return copyText(text)
}
