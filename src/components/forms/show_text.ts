/** Shows what a field takes of the typed text. The cursor stays where it was typed: set anew, it goes to the end. */
export function showText(field: HTMLInputElement | HTMLTextAreaElement, text: string): void {
  const { value, selectionEnd } = field
  if (value === text) return
  field.value = text
  if (selectionEnd === null || field !== document.activeElement) return
  const cursor = Math.max(0, text.length - (value.length - selectionEnd))
  field.setSelectionRange(cursor, cursor)
}
