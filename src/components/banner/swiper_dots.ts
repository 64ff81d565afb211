/** Each dot's width in pixels and its opacity, while the carousel stands at `page`, which may be a fraction. */
export function dotsAt(page: number, count: number) {
  return Array.from({ length: count }, (_, dot) => {
    const ahead = (((page - dot) % count) + count) % count
    const share = Math.max(0, 1 - Math.min(ahead, count - ahead))
    return { width: 6 * (1 + 3 * share), opacity: 0.3 + 0.7 * share }
  })
}
