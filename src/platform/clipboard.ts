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

/** Answers whether the text is on the clipboard. */
export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return Boolean(globalThis.document) && _copySelection(text)
  }
}
