// Between a text with its offsets and the nodes of the element that edits it.
import type { TextSpan } from './cus_lr_text_span_builder'

function _textOf(node: Node): string {
  if (node instanceof Text) return node.data
  if (node instanceof HTMLImageElement) return node.alt
  if (node instanceof HTMLBRElement) return '\n'
  return Array.from(node.childNodes, _textOf).join('')
}

/** A break at the very end only holds the last line open. */
export function readText(field: HTMLElement): string {
  return _textOf(field).replace(/\n$/, '')
}

const _lengthOf = (nodes: Node[]) => nodes.reduce((sum, node) => sum + _textOf(node).length, 0)

/** How much text of `root` stands before the point. */
function _offsetOf(root: Node, node: Node, offset: number): number {
  const children = [...root.childNodes]
  if (root === node) return node instanceof Text ? offset : _lengthOf(children.slice(0, offset))
  const at = children.findIndex((child) => child.contains(node))
  return _lengthOf(children.slice(0, at)) + _offsetOf(children[at], node, offset)
}

/** Nothing while the selection is elsewhere. */
export function readSelection(field: HTMLElement): { start: number; end: number } | undefined {
  const selection = getSelection()
  const range = selection?.rangeCount ? selection.getRangeAt(0) : undefined
  if (!range || !field.contains(range.commonAncestorContainer)) return undefined
  const { length } = readText(field)
  const offsetOf = (node: Node, offset: number) => Math.min(length, _offsetOf(field, node, offset))
  return {
    start: offsetOf(range.startContainer, range.startOffset),
    end: offsetOf(range.endContainer, range.endOffset),
  }
}

function _pointAt(field: HTMLElement, offset: number): [Node, number] {
  let rest = offset
  for (const [index, node] of [...field.childNodes].entries()) {
    const { length } = _textOf(node)
    const text = node instanceof Text ? node : node.firstChild
    if (text && rest <= length) return [text, rest]
    if (rest <= 0) return [field, index]
    rest -= length
  }
  return [field, field.childNodes.length]
}

/** Browsers follow only a cursor that the user has moved. */
function _reveal(field: HTMLElement, [node, offset]: [Node, number]): void {
  const range = new Range()
  if (node instanceof Text) range.setStart(node, offset)
  else if (node.hasChildNodes()) range.selectNode(node.childNodes[offset] ?? node.lastChild)
  const cursor = range.getClientRects()[0]
  const box = field.getBoundingClientRect()
  if (!cursor) return
  field.scrollBy(
    Math.max(0, cursor.right + 2 - box.right) + Math.min(0, cursor.left - box.left),
    Math.max(0, cursor.bottom - box.bottom) + Math.min(0, cursor.top - box.top),
  )
}

export function writeSelection(field: HTMLElement, { start, end }: { start: number; end: number }): void {
  const now = readSelection(field)
  if (now?.start === start && now.end === end) return
  const cursor = _pointAt(field, end)
  getSelection()?.setBaseAndExtent(..._pointAt(field, start), ...cursor)
  _reveal(field, cursor)
}

function _nodeOf(page: Document, { text, color, picture }: TextSpan): Node {
  if (picture) {
    const image = Object.assign(page.createElement('img'), { src: picture.url, alt: text, draggable: false })
    image.style.aspectRatio = String(picture.ratio)
    if (picture.width) Object.assign(image.style, { width: `${picture.width}px`, height: 'auto' })
    return image
  }
  if (!color) return page.createTextNode(text)
  const span = Object.assign(page.createElement('span'), { textContent: text })
  span.style.color = color
  return span
}

/** Leaves alone what already looks right, so that plain typing keeps the browser's undo and suggestions. */
export function writeSpans(field: HTMLElement, spans: TextSpan[]): void {
  // Of a document that loads no pictures, as most of these nodes are only made to be compared.
  const page = document.createElement('template').content.ownerDocument
  const wanted = page.createElement('div')
  wanted.append(...spans.filter(({ text }) => text).map((span) => _nodeOf(page, span)))
  if (_textOf(wanted).endsWith('\n')) wanted.append(page.createElement('br'))
  wanted.normalize()
  if (wanted.innerHTML !== field.innerHTML) field.replaceChildren(...wanted.childNodes)
}
