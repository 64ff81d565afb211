/** Marks a ground. It has the text's colour and height. */
export const Pin = () => (
  <svg viewBox="0 0 16 21" height="1em" fill="currentColor" aria-hidden="true">
    <path d="M8 0a8 8 0 0 1 8 8c0 5-5 10-8 13C5 18 0 13 0 8a8 8 0 0 1 8-8Zm0 5a3 3 0 1 0 0 6 3 3 0 0 0 0-6Z" />
  </svg>
)
