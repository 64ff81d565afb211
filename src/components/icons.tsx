const PATHS = {
  back: 'M15.5 4 7.5 12l8 8',
  forward: 'm9 5 7 7-7 7',
  up: 'm5 15 7-7 7 7',
  down: 'm5 9 7 7 7-7',
  close: 'M6 6l12 12M18 6 6 18',
  check: 'm5 12.5 4.5 4.5L19 7.5',
  renew: 'M19.5 12a7.5 7.5 0 1 1-2.4-5.5L19.5 9m0-5v5h-5',
  error: 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18m0 4.5v5m0 4v0',
  add: 'M12 5v14M5 12h14',
}

/** Small line icons that take the colour and the size of the text around them. */
export function Icon({ name, className }: { name: keyof typeof PATHS; className?: string }) {
  return (
    <svg className={className} viewBox="0 0 24 24" width="1em" height="1em" aria-hidden>
      <path
        d={PATHS[name]}
        fill="none"
        stroke="currentColor"
        strokeWidth="2"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </svg>
  )
}
