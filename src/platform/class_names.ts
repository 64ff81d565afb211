/**
 * Joins the truthy names with spaces: `cx('a', false, 'b')` gives "a b".
 */
export function cx(...names: (string | false | undefined)[]): string {
  return names.filter(Boolean).join(' ')
}
