/**
 * Draws icons from a table that holds one path per name, on a grid of 24 by 24 units. The keys of
 * the table are also the type of `Icon`'s `name`, so a new entry is usable at once, and renaming
 * one breaks its callers at compile time. Paths are stroked and not filled, so a shape has to be
 * given as its outline. The stroke is 2 units wide and reaches 1 unit to each side of the line, so
 * coordinates closer than that to 0 or 24 are cut off.
 */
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
  phone: 'M8 3h8a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H8a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2m3 14h2',
  shield: 'm12 3 8 3v6c0 4.5-3.5 7.5-8 9-4.5-1.5-8-4.5-8-9V6zm-3 9 2 2 4-4',
  person: 'M8 8a4 4 0 1 0 8 0 4 4 0 1 0-8 0M4 21c0-4 4-6 8-6s8 2 8 6',
  lock: 'M6 10h12a1 1 0 0 1 1 1v9a1 1 0 0 1-1 1H6a1 1 0 0 1-1-1v-9a1 1 0 0 1 1-1m2 0V7a4 4 0 0 1 8 0v3m-4 4v3',
  eye: 'M2 12c5-9 15-9 20 0-5 9-15 9-20 0m7 0a3 3 0 1 0 6 0 3 3 0 1 0-6 0',
  eyeOff: 'M2 12c5-9 15-9 20 0-5 9-15 9-20 0m2-8 16 16',
  photoCamera:
    'M5 7h2.5L9 4.5h6L16.5 7H19a2 2 0 0 1 2 2v8.5a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V9a2 2 0 0 1 2-2m7 2.5a3.5 3.5 0 1 0 0 7 3.5 3.5 0 0 0 0-7',
  cameraSwitch: 'M4.5 11A7.5 7.5 0 0 1 18 7.5l1 1m0-4v4h-4m4.5 4.5A7.5 7.5 0 0 1 6 16.5l-1-1m0 4v-4h4',
  fullScreen: 'M4 9V4h5m6 0h5v5m0 6v5h-5m-6 0H4v-5',
  exitFullScreen: 'M9 4v5H4m16 0h-5V4m0 16v-5h5M4 15h5v5',
  locked: 'M6 11h12v9H6zm2.5 0V7.5a3.5 3.5 0 0 1 7 0V11',
  unlocked: 'M6 11h12v9H6zm2.5 0V7.5a3.5 3.5 0 0 1 6.8-1.2',
  settings: 'M8 3.5h8l5 8.5-5 8.5H8L3 12zM9 12a3 3 0 1 0 6 0 3 3 0 1 0-6 0',
  bell: 'M6 10a6 6 0 0 1 12 0v4l2 3.5H4L6 14zm4 10.5h4',
  clock: 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18m0 4.5V12l3 2',
  play: 'M7 4.5v15l12-7.5z',
  pauseCircle: 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18m-2.2 6v6m4.4-6v6',
  flash: 'M13 3 5 13.5h6L10 21l9-11h-6z',
  add: 'M12 5v14M5 12h14',
}

/** Small line icons that take the colour and the size of the text around them. */
export function Icon({ name, className }: { name: keyof typeof PATHS; className?: string }) {
  // The round caps matter to the shapes: a segment of no length, such as the `v0` in `error` and
  // `pictures`, shows as a dot 2 units across only because of them. The stroke scales with the
  // text, so at a font size of 48px it is 4px wide. Screen readers skip the icon, so the control
  // around it has to carry the name.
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
