/*
 * Shows the posts of one user with a refresh button over them.
 */
import { useRef, useState } from 'react'
import { CusPlazaRefView } from '@/components/buttons/cus_plaza_ref_view'
import { MyFollowSubViewDynamic } from '@/pages/user/user_posts_view'
import styles from './home.module.css'

/** What the player has published. Not every player has an account. */
export function ContentView({ userID }: { userID: string | undefined }) {
  const [turn, setTurn] = useState(0)
  const tab = useRef<HTMLDivElement>(null)
  const reload = () => {
    // A new key makes React discard the list and mount a fresh one, which starts over from its
    // initial state.
    setTurn(turn + 1)
    // The scroller belongs to the collapsing frame outside, so it is looked up from this tab.
    tab.current?.closest('[data-collapsing]')?.scrollTo(0, 0)
  }
  return (
    <div ref={tab} className={styles.tab}>
      <MyFollowSubViewDynamic key={turn} userID={userID} />
      <CusPlazaRefView onTap={reload} />
    </div>
  )
}
