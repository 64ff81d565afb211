/** Runs in the page: the daily sheet counts as shown today, whatever day the page's clock says it is. */
export function skipTeenagerSheet(): void {
  const { getItem } = Storage.prototype
  Storage.prototype.getItem = function (key) {
    if (key !== 'TeenagerModeAlertDate') return getItem.call(this, key)
    // Not `toLocaleDateString`, whose first call takes as long as drawing a screen.
    const now = new Date()
    const date = [now.getFullYear(), now.getMonth() + 1, now.getDate()]
    return date.map((part) => String(part).padStart(2, '0')).join('-')
  }
}
