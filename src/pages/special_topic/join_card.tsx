/*
 * Shows a competition as an information card with three chips, where absent numbers read as 0.
 */
import { CusSpecialMatchInfoCardView } from '@/components/competition/cus_special_match_info_card_view'

interface Props {
  title?: string
  /** The first chip. */
  label?: string
  teams?: number
  fewestPlayers?: number
  mostPlayers?: number
  onJoinTap: () => void
}

/** A competition that teams can enter. */
export function JoinCard({
  title = '',
  label = '',
  teams = 0,
  fewestPlayers = 0,
  mostPlayers = 0,
  onJoinTap,
}: Props) {
  // With 8 teams and 5 to 12 players, the last two read 参赛球队数: 8支 and 每队可报名5~12人.
  const chipTexts = [label, `参赛球队数: ${teams}支`, `每队可报名${fewestPlayers}~${mostPlayers}人`]
  return <CusSpecialMatchInfoCardView title={title} chipTexts={chipTexts} onJoinTap={onJoinTap} />
}
