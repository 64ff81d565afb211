/*
 * Shows the tour's stops as buttons and opens the one that the address names. A button only
 * changes the address; the new `id` then comes back as a prop, and an effect prepares the stop and
 * pushes its route on the root navigator. When that page is done with, the address returns to the
 * list.
 */
import { useEffect, useState } from 'react'
import { UserDataModel } from '@/models/account/user_data_model'
import { rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { G } from '@/utils/g'
import { setAddress } from './address'
import styles from './gallery.module.css'
import { control, type Showcase } from './showcase'
import { TOUR_STOPS } from './tour_stops'

/**
 * The order matters: the showcase comes first because both `user` and `args` may read from it, and
 * the sign-in precedes `args` so that requests made there run as that user. Each failure rejects,
 * and `TourView` shows it as text.
 */
async function _prepare(id: string) {
  const stop = TOUR_STOPS.find((stop) => stop.id === id)
  if (!stop) throw new Error(`No such stop: ${id}`)
  const world = await control<Showcase>('showcase')
  if (stop.user) {
    // An empty object asks for the first user; otherwise the stop works out the id from the
    // showcase.
    const user = await control('signIn', stop.user === true ? {} : { id: stop.user(world) })
    Provider.of(UserModelNoti).user = UserDataModel.fromJson(user)
  }
  const route = rootNavigator.onGenerateRoute?.(stop.route, await stop.args?.(world))
  if (!route) throw new Error(`No screen for the arguments of ${id}`)
  return route
}

/**
 * The list of stops, with the stop `id` opened over it, and another page over that when it `isCovered`. `data-tour`
 * tells tests how far the stop is.
 */
export function TourView({ id, isCovered }: { id?: string; isCovered: boolean }) {
  const [opened, setOpened] = useState<string>()
  const [failure, setFailure] = useState<string>()

  useEffect(() => {
    if (!id) return
    // Preparing is asynchronous, so `id` may change meanwhile. The cleanup clears this flag, and a
    // late route or error of the earlier stop is then ignored.
    let wanted = true
    const base = rootNavigator.routes[0]
    setFailure(undefined)
    // Closes whatever the previous stop left open, down to the bottom route, before the next one
    // is pushed.
    rootNavigator.popUntil((route) => route === base)
    _prepare(id).then(
      async (route) => {
        if (!wanted) return
        // Set before the push is awaited, so that the phase reads "open" while the page is
        // showing.
        setOpened(id)
        await rootNavigator.push(route)
        // Checked again after the wait: if another stop has been chosen by then, resetting the
        // address would cancel it.
        if (wanted) setAddress('tour')
      },
      (error) => wanted && setFailure(String(error)),
    )
    return () => {
      wanted = false
      setOpened(undefined)
    }
  }, [id])

  useEffect(() => {
    // Once the covering page is finished, the address goes back to the stop beneath it.
    if (isCovered) void G.pushNamedCallBack('/about').then(() => setAddress(`tour/${id}`))
  }, [id, isCovered])

  // Comparing `opened` with `id` keeps the phase at "opening" in the render where `id` is new but
  // `opened` still names the previous stop.
  const phase = failure ? 'failed' : !id ? 'list' : opened === id ? 'open' : 'opening'
  return (
    <div className={styles.entry} data-gallery data-tour={phase}>
      {failure && <output className={styles.answer}>{failure}</output>}
      {TOUR_STOPS.map((stop) => (
        <button
          key={stop.id}
          type="button"
          className={styles.action}
          onClick={() => setAddress(`tour/${stop.id}`)}
        >
          {stop.id}
        </button>
      ))}
    </div>
  )
}
