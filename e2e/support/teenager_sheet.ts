/** Runs in the page: the daily sheet counts as shown today, whatever day the page's clock says it is. */
export function skipTeenagerSheet(): void {
  const { getItem } = Storage.prototype
  Storage.prototype.getItem = function (key) {
    // Swedish dates are written yyyy-MM-dd.
    return key === 'TeenagerModeAlertDate' ? new Date().toLocaleDateString('sv') : getItem.call(this, key)
  }
}
