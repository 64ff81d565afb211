/*
 * Lets the user choose a sport, a region and a certificate level for the staff list. All choices
 * go into a draft filter, which is handed back only when the confirm button closes the drawer. A
 * place and a hot city exclude each other, so setting either one clears the other.
 */
import { useState } from 'react'
import { BkbCoachLv, BkbJudgeLv, FtbCoachLv, FtbJudgeLv, type LvModel } from '@/common/certificate_levels'
import { MenuAct } from '@/common/menu_act'
import { ExtensionSportType, SportType } from '@/common/sport_type'
import { useLoader } from '@/components/lists/loader'
import { Icon } from '@/components/pictures/icons'
import type { UserLocationModel } from '@/models/account/user_location_model'
import { useClose } from '@/platform/route_context'
import { ConstCityListJson } from '@/service/const_city_list_json'
import { DrawerChoices, DrawerPlace, DrawerTitle, FilterDrawer } from '../frame/filter_drawer'
import { RefereeCoachSearchParams } from './ref_coa_list_state'
import styles from './staff.module.css'

const SPORTS = [SportType.football, SportType.basketball]

interface Props {
  kind: number
  roleName: string
  home: UserLocationModel | undefined
  filter: RefereeCoachSearchParams | undefined
}

/** Closed with the new filter. */
export function RefCoaListRightDrawerView({ kind, roleName, home, filter: old }: Props) {
  const close = useClose()
  // The draft may start as the list's own filter object, so it is replaced at each change and
  // never altered in place.
  const [filter, setFilter] = useState(old ?? new RefereeCoachSearchParams())
  // The place on the pill, kept apart from the filter: tapping the pill puts it into the filter or
  // takes it out, and it stays visible either way.
  const [shown, setShown] = useState(old?.location ?? home)
  const provinces = useLoader({ request: () => ConstCityListJson.city, worksOffline: true })
  // Joins the cities of all provinces and keeps the hot ones. Until they are loaded the list is
  // empty and its section is left out.
  const hotCities = provinces.value?.flatMap(({ list = [] }) => list).filter(({ isHot }) => isHot) ?? []
  // The changes are spread last, so a key given as undefined clears that field.
  const change = (more: Partial<RefereeCoachSearchParams>) =>
    setFilter(RefereeCoachSearchParams.of({ ...filter, ...more }))

  const [football, basketball] =
    kind === MenuAct.referees ? [FtbJudgeLv, BkbJudgeLv] : [FtbCoachLv, BkbCoachLv]
  const isFootball = filter.sport === SportType.football
  const { levels } = isFootball ? football : basketball
  // Each sport has its own level: after a football level is chosen, switching to basketball shows
  // the basketball one, and switching back finds the football level still checked.
  const chosen = isFootball ? filter.ftbLevel : filter.bkbLevel
  const toggleLevel = (level: LvModel) => {
    // Tapping the checked level again removes it.
    const next = level === chosen ? undefined : level
    change(isFootball ? { ftbLevel: next } : { bkbLevel: next })
  }
  const reset = () => {
    // The pill returns to the home city, but unselected, so the reset filter has no region.
    setFilter(new RefereeCoachSearchParams())
    setShown(home)
  }
  const choosePlace = (place: UserLocationModel) => {
    // A newly picked place is selected at once, without a further tap on the pill.
    setShown(place)
    change({ location: place, hotCity: undefined })
  }
  return (
    <FilterDrawer onReset={reset} onSubmit={() => close(filter)}>
      <DrawerTitle>球类</DrawerTitle>
      <DrawerChoices
        items={SPORTS}
        label={(sport) => ExtensionSportType.name(sport)}
        isSelected={(sport) => sport === filter.sport}
        onTap={(sport) => change({ sport })}
      />
      <DrawerTitle>区域</DrawerTitle>
      <DrawerPlace
        place={shown}
        isSelected={filter.location !== undefined}
        onTap={() => change({ location: filter.location ? undefined : shown, hotCity: undefined })}
        onChosen={choosePlace}
      />
      {hotCities.length > 0 && (
        <>
          <DrawerTitle>热门城市</DrawerTitle>
          <DrawerChoices
            items={hotCities}
            label={(city) => city.name}
            isSelected={(city) => city === filter.hotCity}
            onTap={(city) =>
              change({ hotCity: city === filter.hotCity ? undefined : city, location: undefined })
            }
          />
        </>
      )}
      <DrawerTitle>选择{roleName}等级</DrawerTitle>
      {levels.map((level) => (
        <button
          key={level.value}
          type="button"
          className={styles.level}
          aria-pressed={level === chosen}
          onClick={() => toggleLevel(level)}
        >
          {level.title}
          {level === chosen && <Icon name="check" />}
        </button>
      ))}
    </FilterDrawer>
  )
}
