/*
 * Shows player rows in two settings: a bare one with only a name, and a list inside an
 * organisation's search with a signed-in user. The list is built from the organisation's initial
 * selection, while the router given to each row is made anew at every draw.
 */
import { useState } from 'react'
import { OrganiType } from '@/common/organization_enums'
import { Sample } from '@/gallery/sample'
import { Organization, SignedIn, tapped } from '@/gallery/support'
import { PlayerInfoDataModel } from '@/models/player/player_info_data_model'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { SearchPageRouter } from '@/routes/entity/page_routers'
import { CusPlayerGroupItem } from './cus_player_group_item'

/** The players listed at first, as a search would keep showing them. */
function Players({ organization }: { organization: OrganiPageRouter }) {
  // The initialiser runs once. A player who later leaves the selection therefore keeps the row,
  // where mapping the selection at each draw would make it vanish. No selection gives an empty
  // list.
  const [players] = useState(() =>
    (organization.selection ?? []).map(({ organizationID: playerID, name, logo, sportType }) =>
      PlayerInfoDataModel.of({
        playerID,
        playerName: name,
        photo: logo,
        sportType,
        areaName: '杭州市',
        teamName: '西溪白鹭',
        worth: 120,
      }),
    ),
  )
  return players.map((player) => (
    <CusPlayerGroupItem
      key={player.playerID}
      player={player}
      search={SearchPageRouter.of({ organization })}
      onTap={tapped('球员')}
    />
  ))
}

export default function PlayerItemGallery() {
  // The first row has no `onTap`, search, area or worth, so it shows "无" and 0 without a tap area.
  return (
    <>
      <Sample title="in the ordinary search, little known">
        <CusPlayerGroupItem player={PlayerInfoDataModel.of({ playerName: '欧阳子轩' })} />
      </Sample>
      <Sample title="to certify">
        <SignedIn>
          <Organization kind={OrganiType.Player}>
            {(router) => <Players organization={router} />}
          </Organization>
        </SignedIn>
      </Sample>
    </>
  )
}
