import { type ComponentType, useSyncExternalStore } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { screen } from '@/platform/screen'
import styles from './gallery.module.css'

const _entries = new Map(
  Object.entries(import.meta.glob<{ default: ComponentType }>('../**/*.gallery.tsx')).map(([path, load]) => [
    path.replace(/^.*\/|\.gallery\.tsx$/g, ''),
    screen(async () => {
      const { default: Entry } = await load()
      const Framed = () => (
        <div className={styles.entry} data-gallery>
          <Entry />
        </div>
      )
      return { default: Framed }
    }),
  ]),
)

function _onHashChange(listener: () => void): () => void {
  addEventListener('hashchange', listener)
  return () => removeEventListener('hashchange', listener)
}

/** Every view with sample data, for developers and the browser tests. */
export function GalleryView() {
  const name = useSyncExternalStore(_onHashChange, () => location.hash.slice(1))
  const Entry = _entries.get(name)
  const open = (entry: string) => {
    // Not a link: that would add a history entry, which the navigator takes for Back.
    history.replaceState(history.state, '', `#${entry}`)
    dispatchEvent(new Event('hashchange'))
  }
  return (
    <>
      <AppNavBar
        title={Entry ? name : 'Gallery'}
        leading={Entry ? undefined : null}
        onBack={() => open('')}
      />
      {Entry ? (
        <Entry />
      ) : (
        <div className={styles.entry}>
          {[..._entries.keys()].sort().map((entry) => (
            <button key={entry} type="button" className={styles.action} onClick={() => open(entry)}>
              {entry}
            </button>
          ))}
        </div>
      )}
    </>
  )
}
