import { screen } from '@/platform/screen'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'

/** The photo albums of a team or, with `competitionAlbums`, of a competition. `isEmbedded` leaves out the title bar. */
export const TeamAlbumView = screen(() => import('./album/team_album_body'), {
  launch: (args: TeamDetailsPageRouter) => G.pushNamedCallBack('/teamAlbum', args),
})
