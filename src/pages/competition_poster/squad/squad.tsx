/*
 * Draws the frame that a team's squad posters share, and picks which people and measures they
 * show. SquadPoster gives PosterPage a head with the competition's name, the logo and the
 * shortened team name, then whatever the caller passes as staff; the children become the body. The
 * photo chosen in the title's view is held as state here and handed down to PosterPage, so a
 * caller only supplies its content.
 */
import { type ReactNode, useState } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { PosterPage } from '@/components/poster/poster_page'
import { CompImgChooseView } from '@/components/poster/poster_photo'
import { UserShareEventModel } from '@/models/account/user_activity_models'
import type { TeamAndPlayerParticipatModel } from '@/models/match/team_and_player_model'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { SportTool } from '@/utils/sport/sport_tool'
import { StringTool } from '@/utils/text/string_tool'
import styles from './squad.module.css'

/** What two lines hold. */
const TEAM_NAME_LENGTH = 32

export interface SquadProps {
  team: TeamDetailsPageRouter
  roster: TeamAndPlayerParticipatModel
}

/**
 * Only an isJoinMatch of exactly true counts, so a player without the flag is left out. The
 * default covers an absent teamPlayers, giving an empty list, but would not cover null.
 */
export const playersIn = ({ teamPlayers = [] }: TeamAndPlayerParticipatModel) =>
  teamPlayers.filter((player) => player.isJoinMatch === true)

/** A height or weight. The server writes "0.0" for one that nobody has given. */
export const givenMeasure = (measure: string | undefined) => (measure === '0.0' ? undefined : measure)

interface Props {
  team: TeamDetailsPageRouter
  /** Follows the team's name, still on the coloured background. */
  staff?: ReactNode
  children: ReactNode
}

/** The poster of a team's squad. It has no codes. */
export function SquadPoster({ team, staff, children }: Props) {
  // Undefined until an image is chosen.
  const [photo, setPhoto] = useState<string>()
  return (
    <PosterPage
      title={<CompImgChooseView userRole={team.userRole} onImageChosen={setPhoto} />}
      photo={photo}
      userShareEvent={new UserShareEventModel(68, 7, { paramID: team.competitionID })}
      head={
        <header className={styles.head}>
          <h1>{team.competitionName}</h1>
          <p>
            <CusImgCacheView
              url={team.teamLogo}
              w={65}
              h={65}
              imageType={ImgCacheType.competitionTeamRankTeamLogo}
              defImagePath={SportTool.getTeamLogo(team.sportType)}
            />
            {StringTool.shorten(team.teamName, TEAM_NAME_LENGTH)}
          </p>
          {staff}
        </header>
      }
    >
      {children}
    </PosterPage>
  )
}
