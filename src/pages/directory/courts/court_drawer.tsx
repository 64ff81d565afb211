/*
 * Lets the user choose a region, a size and a service for the court list. The choices live in a
 * draft of the drawer's own, so the list's filter stays as it was until the confirm button closes
 * the drawer with the draft.
 */
import { useState } from 'react'
import { StadiumService } from '@/common/constants/stadium_service'
import { fieldScaleBtbMap, fieldScaleFootMap } from '@/common/field_scales'
import type { UserLocationModel } from '@/models/account/user_location_model'
import { useClose } from '@/platform/route_context'
import { DrawerChoices, DrawerPlace, DrawerTitle, FilterDrawer } from '../frame/filter_drawer'
import type { CourtFilter } from './stadi_list_state'

/**
 * The Foot sizes come first. Were a code in both maps, the later label would win.
 */
const SCALES = new Map([...fieldScaleFootMap, ...fieldScaleBtbMap])

interface Props {
  home: UserLocationModel | undefined
  filter: CourtFilter | undefined
}

/** Closed with the new filter. */
export function RightDrawerView({ home, filter: old }: Props) {
  const close = useClose()
  // The old filter's place wins over the home city.
  const [filter, setFilter] = useState<CourtFilter>({ place: home, ...old })
  // A second tap clears the choice: with fieldScale 11, tapping 11 gives undefined and tapping 12
  // gives 12.
  const toggle = (key: 'fieldScale' | 'tag') => (value: number | string) =>
    setFilter({ ...filter, [key]: filter[key] === value ? undefined : value })
  return (
    <FilterDrawer onReset={() => setFilter({ place: home })} onSubmit={() => close(filter)}>
      <DrawerTitle>球场区域</DrawerTitle>
      <DrawerPlace place={filter.place} onChosen={(place) => setFilter({ ...filter, place })} />
      <DrawerTitle>球场规模</DrawerTitle>
      <DrawerChoices
        items={[...SCALES.keys()]}
        label={(scale) => SCALES.get(scale)}
        isSelected={(scale) => scale === filter.fieldScale}
        onTap={toggle('fieldScale')}
      />
      <DrawerTitle>球场服务</DrawerTitle>
      <DrawerChoices
        items={StadiumService.serviceList}
        label={(service) => service}
        isSelected={(service) => service === filter.tag}
        onTap={toggle('tag')}
      />
    </FilterDrawer>
  )
}
