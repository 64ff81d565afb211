/*
 * Lists the recent places under a choice to show none, and marks the one that matches `args`. A
 * tap sets the place as selected, fires it on the event bus and closes the page, so the caller
 * gets no result from the closing itself. The editor listens for the event and stores new
 * addresses.
 */
import { useState } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CardTap } from '@/components/buttons/card_tap'
import { UserLocationModel } from '@/models/account/user_location_model'
import { useClose } from '@/platform/route_context'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { NO_PLACE, PubView } from '../pub_view'
import { placeLines } from './place_lines'
import styles from './pub_select_address.module.css'

/** The choice is announced as an event, which the publishing pages listen for. */
export default function PubSelectAddressView({ args }: { args?: UserLocationModel }) {
  const close = useClose()
  // The function itself is passed, so React calls it once per opening and the list keeps its order
  // while the page is shown.
  const [places] = useState(PubView.getLocationList)
  const isHidden = args?.name === NO_PLACE
  const pick = (place: UserLocationModel) => {
    // Set before the event is fired, so that listeners receive the place already selected.
    place.isSelected = true
    G.eventBus.fire(place)
    close()
  }
  return (
    <>
      <AppNavBar />
      <ul className={styles.places}>
        <li>
          <CardTap
            label={NO_PLACE}
            onTap={() => pick(isHidden ? args : UserLocationModel.of({ name: NO_PLACE }))}
          />
          <b className={styles.none}>{NO_PLACE}</b>
          {isHidden && args.isSelected && <Mark />}
        </li>
        {places.map((place, at) => {
          const { title, detail } = placeLines(place)
          return (
            <li key={at}>
              <CardTap label={title} onTap={() => pick(place)} />
              <div>
                <b className="ellipsis">{title}</b>
                <p className="ellipsis">{detail}</p>
              </div>
              {place.address !== undefined && place.address === args?.address && <Mark />}
            </li>
          )
        })}
      </ul>
    </>
  )
}

/**
 * Can stand below its use, because the component renders only after the whole module has run.
 */
const Mark = () => <img src={Res.png('publish_address_selected')} alt="已选择" />
