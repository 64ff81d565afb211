/** What a picture's corner says. The server notes animations and long pictures in their address. */
export function pictureMark(address: string | undefined): 'GIF' | '长图' | undefined {
  const [, path = '', search] = /^([^?#]*)(\?[^#]*)?/.exec(address ?? '') ?? []
  const query = new URLSearchParams(search)
  if (query.get('picType') === '1' || path.toLowerCase().endsWith('.gif')) return 'GIF'
  return query.get('picPro') === '1' ? '长图' : undefined
}
