/** Runs in the page: the position has been refused for good, so the home feed doesn't ask for it. */
export function refusePosition(): void {
  const { query } = Permissions.prototype
  Permissions.prototype.query = function (wanted) {
    const refused = { state: 'denied' } as PermissionStatus
    return wanted.name === 'geolocation' ? Promise.resolve(refused) : query.call(this, wanted)
  }
}
