/*
 * Builds the share poster of a match around one copy of its record. A record without tabs is first
 * exchanged for the whole one, and until that arrives the frame of the page is already drawn from
 * what is known. `Poster` then lays the live score over its copy and asks whether the match has
 * begun. If so, `Played` loads the sections and picks the layout by sport, otherwise one of the
 * two cards is shown without any further request.
 */
import { useState } from 'react'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { SportType } from '@/common/sport_type'
import { CompSponsorIconsTableFoot } from '@/components/competition/poster_parts'
import type { Loader } from '@/components/lists/loader'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import {
  AppletCodeKind,
  CompShareCommonBottomView,
  MatShareQrTopView,
  PosterSectionTitle,
} from '@/components/poster/poster_blocks'
import { PosterData, usePosterData } from '@/components/poster/poster_data'
import { PosterPage } from '@/components/poster/poster_page'
import { PosterPhotoButton, PosterSelectImageView } from '@/components/poster/poster_photo'
import { UserShareEventModel } from '@/models/account/user_activity_models'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { RequestTool } from '@/request/request_tool'
import type { MatchPosterProps } from '../mat_share_qr_view'
import { BasketballBlocks } from './basketball_blocks'
import { MatShareQrFtbEventView } from './football_block'
import { MatchCard, NewMatchCard } from './match_cards'
import styles from './match_poster.module.css'
import { useOwnPhoto } from './own_photo'
import { hasBegun, loadSections, type PosterSections } from './sections'
import { SetBlocks } from './set_blocks'

const SHARE_EVENT = 69
const MATCH_SHARE = 3
/**
 * The height follows from the photo's ratio of width to height: at 3 / 2 it is 700 / 1.5, about
 * 467.
 */
const PHOTO_WIDTH = 700

/** A copy, as the score stands now. */
function _upToDate(match: MatDetailModel): MatDetailModel {
  // Without a cached match, all the values below are undefined and the copy keeps those of the
  // record.
  const live = MatchWebSocketCache.find(match)?.matchInfo
  const copy = match.clone()
  const { homeScoreAll, awayScoreAll, status, homeScorePoint, awayScorePoint, realTime, proceedTime } =
    live ?? {}
  const news = { homeScoreAll, awayScoreAll, status, homeScorePoint, awayScorePoint, realTime, proceedTime }
  // `Object.assign` would also copy undefined and null, and so wipe out a score that the record
  // has. The filter drops just these two, so a live 0 still replaces an older value.
  return Object.assign(copy, Object.fromEntries(Object.entries(news).filter(([, value]) => value != null)))
}

/** Lists, and a match page that is still loading, hand over a record without tabs, sponsors and venue. */
export default function MatShareQrBody(props: MatchPosterProps) {
  // Without an ID there is nothing to request, so such a record is shown as it is, even without
  // tabs.
  const { matchID, tabs } = props.detailModel
  return tabs || matchID === undefined ? <Poster {...props} /> : <LoadedPoster {...props} />
}

function LoadedPoster(props: MatchPosterProps) {
  const { matchID, sportType } = props.detailModel
  const whole = usePosterData(() => new RequestTool().matchDetails.matchInfo({ matchID, sportType }))
  // The loader goes along while it has no value, so that its state takes the place of the match
  // inside the finished frame.
  if (!whole.value) return <Poster {...props} whole={whole} />
  // The key makes React mount a new `Poster`. Without it the old one would live on, and its state
  // would still hold the copy of the incomplete record.
  return <Poster key="whole" {...props} detailModel={whole.value} />
}

interface Props extends MatchPosterProps {
  /** The match's whole record, while that isn't there. */
  whole?: Loader<MatDetailModel>
}

function Poster({ detailModel, whole, shareUrl, isMatchDetailNewStyle }: Props) {
  // The initializer runs once for each mount, so the score stays the same for as long as the
  // poster is open. A new `detailModel` alone changes nothing.
  const [match] = useState(() => _upToDate(detailModel))
  const { matchID, sportType, roundName } = match
  const isStarted = hasBegun(match)
  const { photo, choose } = useOwnPhoto({
    isAllowed: match.hasCustomShareImage === true,
    canChooseRatio: isStarted,
  })
  // Used only before the start, so the new style makes no difference to a match that has begun.
  const Card = isMatchDetailNewStyle ? NewMatchCard : MatchCard
  return (
    <PosterPage
      title={match.hasCustomShareImage && <PosterPhotoButton onTap={choose} />}
      userShareEvent={new UserShareEventModel(SHARE_EVENT, MATCH_SHARE, { paramID: matchID })}
      head={
        <>
          {photo && (
            <PosterSelectImageView
              width={PHOTO_WIDTH}
              height={PHOTO_WIDTH / photo.ratio}
              image={<CusImgCacheView key={photo.path} url={photo.path} isLocalFile fit="cover" />}
            />
          )}
          <MatShareQrTopView detailModel={match} />
          {!isStarted && isMatchDetailNewStyle && roundName && (
            <PosterSectionTitle isOnBackground className={styles.round}>
              {roundName}
            </PosterSectionTitle>
          )}
        </>
      }
      foot={
        <CompShareCommonBottomView
          id={matchID}
          sportType={sportType}
          shareUrl={shareUrl}
          codeKind={AppletCodeKind.match}
        />
      }
      sponsors={<CompSponsorIconsTableFoot sponsors={match.sponsors} />}
    >
      {whole ? (
        <PosterData loader={whole}>{() => null}</PosterData>
      ) : isStarted ? (
        <Played match={match} />
      ) : (
        <Card match={match} />
      )}
    </PosterPage>
  )
}

function Played({ match }: { match: MatDetailModel }) {
  // Rendered only when no whole record is awaited, because `loadSections` looks for its tab in the
  // match's tabs and finds no data without them.
  const loader = usePosterData(() => loadSections(match))
  const blocks = (sections: PosterSections) => {
    // Football brings its own frame and goes without the card and the source line. Of the others,
    // basketball has its own blocks, and every remaining sport is shown by sets.
    if (match.sportType === SportType.football) return <MatShareQrFtbEventView {...{ match, sections }} />
    return (
      <>
        <div className={styles.card}>
          {match.sportType === SportType.basketball ? (
            <BasketballBlocks {...{ match, sections }} />
          ) : (
            <SetBlocks {...{ match, sections }} />
          )}
        </div>
        <p className={styles.source}>比赛数据来自Korvel</p>
      </>
    )
  }
  return <PosterData loader={loader}>{blocks}</PosterData>
}
