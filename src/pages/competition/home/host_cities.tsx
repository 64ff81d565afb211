/*
 * Lists the cities that host a competition, each with its number of matches and its first few
 * fields. Without cities it draws nothing, not even the card's title.
 */
import type { CompCityModel } from '@/models/match/comp_city_model'
import styles from './home.module.css'
import { HomeCard } from './home_card'

/**
 * With a fieldCount of 5, three fields are listed and the closing line gives the total of 5, not
 * the 2 left out.
 */
const FIELDS_SHOWN = 3

export function HostCities({ cities }: { cities: readonly CompCityModel[] }) {
  if (cities.length === 0) return null
  return (
    <HomeCard title="赛区一览">
      <div className={styles.cities}>
        {cities.map((city, at) => (
          <CusCompCityView key={at} city={city} />
        ))}
      </div>
    </HomeCard>
  )
}

function CusCompCityView({ city }: { city: CompCityModel }) {
  // The total comes from fieldCount, not from the length of fields; when missing it counts as 0
  // and the closing line is omitted.
  const { cityName, matchCount = 0, fieldCount = 0, fields = [] } = city
  return (
    <article className={styles.city}>
      <header>
        <h3 className="ellipsis">{cityName}</h3>
        <p>
          共<b>{matchCount}</b>场比赛
        </p>
      </header>
      {fields.slice(0, FIELDS_SHOWN).map(({ stadium, field }, at) => (
        <p key={at} className="ellipsis">
          {[stadium, field].filter(Boolean).join('-')}
        </p>
      ))}
      {fieldCount > FIELDS_SHOWN && <small>...等{fieldCount}片场地</small>}
    </article>
  )
}
