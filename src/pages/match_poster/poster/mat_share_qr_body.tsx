import {
  AppletCodeKind,
  CompShareCommonBottomView,
  MatShareQrTopView,
} from '@/components/poster/poster_blocks'
import { PosterPage } from '@/components/poster/poster_page'
import { UserShareEventModel } from '@/models/account/user_activity_models'
import type { MatchPosterProps } from '../mat_share_qr_view'

export default function MatShareQrBody({ detailModel, shareUrl }: MatchPosterProps) {
  const { matchID, sportType } = detailModel
  return (
    <PosterPage
      userShareEvent={new UserShareEventModel(69, 3, { paramId: matchID })}
      head={<MatShareQrTopView detailModel={detailModel} />}
      foot={
        <CompShareCommonBottomView
          {...{ id: matchID, sportType, shareUrl }}
          codeKind={AppletCodeKind.match}
        />
      }
    />
  )
}
