/*
 * Lets the user choose a city from letter groups, from a search or as the whole country. All three
 * ways end in choose, which may save the home city and then closes the page with the place. The
 * search runs only on submit, over the provinces that the loader has already brought, and its
 * results replace the groups until endSearch clears them. Typing and having results are separate
 * states, and either one keeps the cancel button visible.
 */
import { useRef, useState } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { SearchField } from '@/components/forms/search_field'
import { LetterSections } from '@/components/lists/letter_sections'
import { LoaderView } from '@/components/lists/loader_view'
import { UserLocationModel } from '@/models/account/user_location_model'
import { CityModel } from '@/models/config/city_model'
import { useClose } from '@/platform/route_context'
import { HomeLocationRouter } from '@/routes/entity/page_routers'
import { Res } from '@/utils/look/res'
import { cityGroups, findCities, isHotGroup } from './city_groups'
import styles from './location_body.module.css'
import { LocationView } from './location_view'
import { useCities } from './use_cities'

type Choose = (city: CityModel) => void

/**
 * It has a name but no id, so the place made from it is not tied to any city.
 */
const WHOLE_COUNTRY = CityModel.of({ name: '全国' })

export default function LocationBody({ args = new HomeLocationRouter() }: { args?: HomeLocationRouter }) {
  const close = useClose()
  const cities = useCities()
  const field = useRef<HTMLInputElement>(null)
  const [text, setText] = useState('')
  // React's focus events bubble, so one pair of handlers on the page's div can follow the field.
  // Focus on any other element there sets this to false.
  const [isTyping, setTyping] = useState(false)
  // Undefined means that no search has been made and the groups are shown; an empty array means
  // that a search found nothing and brings up the apology.
  const [found, setFound] = useState<CityModel[]>()

  function choose({ name: city, id: cityID }: CityModel) {
    const place = UserLocationModel.of({ city, cityID, isSelected: false })
    // The true asks for the local adverts to be reset along with the city. A caller that only
    // wants an answer leaves the saved home city as it was.
    if (args.savesHomeCity) LocationView.saveHomeSelectedLocationModel(place, true)
    close(place)
  }

  function search() {
    // Without text, or before the list has loaded, submitting does nothing and earlier results
    // stay.
    if (text && cities.value) setFound(findCities(cities.value, text))
  }

  function endSearch() {
    setText('')
    setFound(undefined)
    // The blur takes the focus from the field, which also ends isTyping through the page's onBlur.
    field.current?.blur()
  }

  return (
    <>
      <AppNavBar title="选择城市" titleColor="#fff" bgColor="var(--theme)" brightness="dark" />
      {/* biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: a shortcut for 取消 */}
      <div
        className={styles.page}
        onFocus={({ target }) => setTyping(target === field.current)}
        onBlur={() => setTyping(false)}
        onClick={({ target }) => {
          // Clicks within a button or label are left to their own handlers; otherwise choosing a
          // city would also clear the search.
          if (target instanceof Element && !target.closest('button, label')) endSearch()
        }}
      >
        <div className={styles.search}>
          <CusIconBtn
            icon={Res.png('icon_location_blue')}
            interval={6}
            text="全国"
            onTap={() => choose(WHOLE_COUNTRY)}
          />
          <SearchField
            ref={field}
            hint="城市名/拼音"
            clears={false}
            value={text}
            onChange={setText}
            onSubmit={search}
          />
          {(isTyping || found) && (
            // Pressing it must not end the typing, which would take it away before it is let go.
            <Button look="text" onMouseDown={(event) => event.preventDefault()} onClick={endSearch}>
              取消
            </Button>
          )}
        </div>
        {found ? (
          <div className={styles.results}>
            {found.length === 0 && <p>抱歉，未找到相关城市，可尝试修改后重试</p>}
            <Cities cities={found} onTap={choose} />
          </div>
        ) : (
          <LoaderView loader={cities}>
            {(provinces) => <Groups provinces={provinces} onTap={choose} />}
          </LoaderView>
        )}
      </div>
    </>
  )
}

function Groups({ provinces, onTap }: { provinces: CityModel[]; onTap: Choose }) {
  // Hot cities get a block of plain buttons of their own, while the letter groups share the rows
  // used for search results.
  const sections = cityGroups(provinces).map((group) => ({
    title: group.title,
    content: isHotGroup(group) ? (
      <div className={styles.hot}>
        {group.cities.map((city, at) => (
          <button key={at} type="button" onClick={() => onTap(city)}>
            {city.name}
          </button>
        ))}
      </div>
    ) : (
      <Cities cities={group.cities} onTap={onTap} />
    ),
  }))
  return <LetterSections className={styles.groups} sections={sections} behavior="smooth" />
}

function Cities({ cities, onTap }: { cities: readonly CityModel[]; onTap: Choose }) {
  // The position serves as key, since it exists even for a city without an id.
  return cities.map((city, at) => (
    <button key={at} type="button" className={styles.city} onClick={() => onTap(city)}>
      <span className="ellipsis">{city.name}</span>
    </button>
  ))
}
