/*
 * Shows the gallery page that the address names, or a list of buttons when it names none. The
 * pages are the .gallery.tsx files, collected by a glob whose import functions load them on
 * demand, besides the tour, which is built in. The list and the Back button both work by setting
 * the address, and its change renders this view again.
 */
import type { ComponentType } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { screen } from '@/platform/screen'
import { setAddress, useAddress } from './address'
import styles from './gallery.module.css'
import { TourView } from './tour_view'

function Framed({ entry: Entry }: { entry: ComponentType }) {
  return (
    <div className={styles.entry} data-gallery>
      <Entry />
    </div>
  )
}

/**
 * The key is the bare file name: '../db/store.gallery.tsx' becomes 'store'. The names must differ
 * across folders, since a later file replaces an earlier one with the same key.
 */
const _entries = new Map(
  Object.entries(import.meta.glob<{ default: ComponentType }>('../**/*.gallery.tsx')).map(([path, load]) => [
    path.replace(/^.*\/|\.gallery\.tsx$/g, ''),
    screen(async () => {
      const { default: Entry } = await load()
      return { default: () => <Framed entry={Entry} /> }
    }),
  ]),
)

/** Every screen and every shared view with sample data, for developers and the browser tests. */
export function GalleryView() {
  // The address 'tour/a/b' gives the name 'tour', the stop 'a' and a cover that counts as true.
  // Absent parts are undefined.
  const [name, stop, cover] = useAddress().split('/')
  const Entry = _entries.get(name)
  // An unknown name leaves this undefined, and the list appears instead.
  const content = name === 'tour' ? <TourView id={stop} isCovered={!!cover} /> : Entry && <Entry />
  return (
    <>
      <AppNavBar
        title={content ? name : 'Gallery'}
        leading={content ? undefined : null}
        onBack={() => setAddress('')}
      />
      {content ?? (
        <div className={styles.entry}>
          {['tour', ...[..._entries.keys()].sort()].map((entry) => (
            <button key={entry} type="button" className={styles.action} onClick={() => setAddress(entry)}>
              {entry}
            </button>
          ))}
        </div>
      )}
    </>
  )
}
