/*
 * Checks what shareMatch hands to the share menu for a coming, a played and a challenge match. The
 * menu is replaced by a spy, so each row compares the title, picture and page address of the call.
 */
import { expect, test, vi } from 'vitest'
import { ChatRoomStay } from '@/components/chat/chat_room_stay'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { G } from '@/utils/g'
import { shareMatch } from './share_match'

const friendly = {
  matchID: 7,
  sportType: 0,
  homeTeamName: '甲',
  awayTeamName: '乙',
  date: '2030-05-02 19:00:00',
}
const ended = { status: 10, homeScoreAll: 2, awayScoreAll: 1, competitionLogo: 'https://cup.test/logo.png' }
/**
 * Has no goals set, so its expected title shows the 0-0 that missing scores fall back to.
 */
const round = { status: 1, isChallengeMatch: true, challengeMatchID: 3 }

test.each([
  ['a friendly to come', { status: 0 }, '甲 VS 乙 2030-05-02 19:00', /Korvel/, /sportType=0$/],
  ['a played match', ended, '甲 2-1 乙 2030-05-02 19:00', /cup/, /MatchId=7&sportType=0$/],
  ['a round of a challenge', round, '甲 0-0 乙 2030-05-02 19:00', /Korvel/, /&arena=true$/],
])('%s is shared with its score, a picture and its page', (_name, more, title, picture, page) => {
  const share = vi.spyOn(G, 'showShareMenu').mockReturnValue()
  shareMatch(MatDetailModel.of({ ...friendly, ...more }), new ChatRoomStay({ chatRoomID: () => '7' }))
  expect(share).toHaveBeenCalledWith(
    expect.objectContaining({
      title,
      imageUrl: expect.stringMatching(picture),
      url: expect.stringMatching(page),
    }),
  )
})
