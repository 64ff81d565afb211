const PATHS = {
  back: 'M15.5 4 7.5 12l8 8',
  forward: 'm9 5 7 7-7 7',
  up: 'm5 15 7-7 7 7',
  down: 'm5 9 7 7 7-7',
  close: 'M6 6l12 12M18 6 6 18',
  check: 'm5 12.5 4.5 4.5L19 7.5',
  renew: 'M19.5 12a7.5 7.5 0 1 1-2.4-5.5L19.5 9m0-5v5h-5',
  error: 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18m0 4.5v5m0 4v0',
  search: 'M3.5 10.5a7 7 0 1 0 14 0 7 7 0 1 0-14 0m17 10-5-5',
  calendar: 'M6 5h12a2 2 0 0 1 2 2v11a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2m10-2v4M8 3v4m-4 4h16',
  star: 'm12 3 2.8 5.8 6.2.9-4.5 4.4 1.1 6.3-5.6-3-5.6 3 1.1-6.3L3 9.7l6.2-.9z',
  camera: 'M4 6h9a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V8a2 2 0 0 1 2-2m13 5 5-3v8l-5-3z',
  article: 'M5 4h14a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2m3 5.5h8m-8 5h5',
  more: 'M4.4 12a.6.6 0 1 0 1.2 0 .6.6 0 1 0-1.2 0m7 0a.6.6 0 1 0 1.2 0 .6.6 0 1 0-1.2 0m7 0a.6.6 0 1 0 1.2 0 .6.6 0 1 0-1.2 0',
  moreUpright:
    'M12 3.9a.9.9 0 1 0 0 1.8.9.9 0 1 0 0-1.8m0 7.2a.9.9 0 1 0 0 1.8.9.9 0 1 0 0-1.8m0 7.2a.9.9 0 1 0 0 1.8.9.9 0 1 0 0-1.8',
  pictures:
    'M8 4h12a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2H8a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2M2 8v10a2 2 0 0 0 2 2h14M7 15l5-5 5 5m0-7v0',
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
