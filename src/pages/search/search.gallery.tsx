/*
 * Gallery sample that opens the search page for an organisation. Each entry of PARTNERS gives one
 * organisation of that kind, and its button pushes '/search' with that organisation and no
 * keyword.
 */
import { OrganiType } from '@/common/organization_enums'
import { Action, Sample } from '@/gallery/sample'
import { Organization, SignedIn } from '@/gallery/support'
import { SearchPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'

/**
 * The names serve both as React keys and in the button titles, so they must stay distinct.
 */
const PARTNERS = { teams: OrganiType.Team, players: OrganiType.Player }

export default function SearchGallery() {
  return (
    <Sample title="an organisation looks for partners">
      <SignedIn>
        {Object.entries(PARTNERS).map(([name, kind]) => (
          <Organization key={name} kind={kind}>
            {(organization) => (
              <Action
                title={`search ${name}`}
                run={() => G.pushNamed('/search', SearchPageRouter.of({ organization }))}
              />
            )}
          </Organization>
        ))}
      </SignedIn>
    </Sample>
  )
}
