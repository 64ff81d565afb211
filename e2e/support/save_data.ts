/** Runs in the page: no tab is built ahead, so that a test meets the first load, and finds nothing twice. */
export function saveData(): void {
  Object.defineProperty(Reflect.get(navigator, 'connection'), 'saveData', { value: true })
}
