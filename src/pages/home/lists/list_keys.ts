/** These lists mix the sports, and an id is unique only within one. */
export function keyInSport(sportType: number | undefined, id: number | string | undefined) {
  return id ? `${sportType} ${id}` : undefined
}
