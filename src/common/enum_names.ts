/** The display texts of an enumeration. `name` takes any server number; an unknown one has no text. */
export function enumNames<E extends number>(names: Record<E, string>) {
  return { name: (value?: number): string | undefined => names[value as E] }
}
