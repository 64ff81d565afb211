/** Tells when the app goes to the background and when it comes back. Answers how to stop. */
export function watchBackground(listener: (inBackground: boolean) => void): () => void {
  const tell = () => listener(document.hidden)
  globalThis.document?.addEventListener('visibilitychange', tell)
  return () => globalThis.document?.removeEventListener('visibilitychange', tell)
}
