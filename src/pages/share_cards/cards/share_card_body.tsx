/*
 * Picks the view for a card by its `kind`. An organisation's card is returned as it is, since it
 * brings its own bar and buttons; the others become the content of `CusQrCodeWidget`.
 */
import type { ReactNode } from 'react'
import { CusQrCodeWidget } from '@/components/poster/cus_qr_code_widget'
import type { ShareCard } from '../open_share_card'
import { CompShareQr } from './comp_share_qr'
import { LiShareQr2 } from './li_share_qr2'
import { MatInviteView } from './mat_invite_view'
import { OrganizationShareQr } from './organization_share_qr'
import { TeamDetailShareQrView } from './team_detail_share_qr_view'

function _content(card: ShareCard): ReactNode {
  // The organisation is dealt with before this is called. A kind without a case gives `undefined`,
  // which React draws as nothing.
  switch (card.kind) {
    case 'team':
      // A team's fields lie on the card itself, so the card is spread; the other kinds hold a
      // model.
      return <TeamDetailShareQrView {...card} />
    case 'competition':
      return <CompShareQr shareUrl={card.shareUrl} compModel={card.competition} />
    case 'room':
      return <LiShareQr2 shareUrl={card.shareUrl} roomModel={card.room} showLiveTime={card.showLiveTime} />
    case 'invitation':
      return <MatInviteView shareInvite={card.shareInvite} />
  }
}

export default function ShareCardBody(card: ShareCard) {
  const { kind, shareUrl, userShareEvent } = card
  if (kind === 'organisation') {
    return <OrganizationShareQr shareUrl={shareUrl} organization={card.organisation} />
  }
  // Team and competition cards get both the long press and the button. An invitation gets only the
  // button, and a room neither, as it has its own `ShareBar`.
  return (
    <CusQrCodeWidget
      scrollable
      content={_content(card)}
      shareUrl={shareUrl}
      userShareEvent={userShareEvent}
      longPressSave={kind !== 'room' && kind !== 'invitation'}
      showMoreButton={kind !== 'room'}
    />
  )
}
