import { type ReactNode, useState } from 'react'
import { CompSponsorIconsTableFoot } from '@/components/competition/poster_parts'
import {
  CompShareCommonBottomView,
  MatShareQrTopView,
  PosterPublisherLine,
} from '@/components/poster/poster_blocks'
import { PosterPage } from '@/components/poster/poster_page'
import { CompImgChooseView } from '@/components/poster/poster_photo'
import { UserShareEventModel } from '@/models/account/user_activity_models'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import styles from './competition_poster.module.css'

interface Props {
  competition: CompPageRouter
  /** Instead of the competition's own name. */
  name?: string
  /** Follows the name, still on the coloured background. */
  title?: ReactNode
  /** The address in the QR code, where it isn't the competition's first tab. */
  shareUrl?: string
  /** What the share event names, where it isn't the competition. */
  eventID?: number
  children?: ReactNode
}

/** The poster of a competition: its head, the content, who published it, the codes and the sponsors. */
export function CompetitionPoster({ competition, title, shareUrl, children, ...props }: Props) {
  const { competitionID, sportType, userRole, competitionName, competitionLogo, competitionData } =
    competition
  const [photo, setPhoto] = useState<string>()
  const name = props.name ?? competitionName
  return (
    <PosterPage
      title={<CompImgChooseView userRole={userRole} onImageChosen={setPhoto} />}
      photo={photo}
      userShareEvent={new UserShareEventModel(68, 7, { paramID: props.eventID ?? competitionID })}
      head={
        <>
          <MatShareQrTopView detailModel={{ competitionName: name, competitionLogo }} gap={0} />
          {title}
        </>
      }
      foot={<CompShareCommonBottomView id={competitionID} sportType={sportType} shareUrl={shareUrl} />}
      sponsors={<CompSponsorIconsTableFoot competitionData={competitionData} />}
    >
      <div className={styles.content}>{children}</div>
      <PosterPublisherLine userRole={userRole} />
    </PosterPage>
  )
}

/** A white label with slanted ends. */
export const SlantedLabel = ({ children }: { children?: string }) => (
  <p className={styles.label}>
    <span>
      <b>{children}</b>
    </span>
  </p>
)
