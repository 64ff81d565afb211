/*
 * Shows a team's logo in a square of `size`, fitted whole without distortion, and hands over the
 * sport's default team logo as the substitute picture.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { SportTool } from '@/utils/sport/sport_tool'

export function TeamLogo({ url, sportType, size = 40 }: { url?: string; sportType?: number; size?: number }) {
  return (
    <CusImgCacheView
      url={url}
      w={size}
      h={size}
      fit="contain"
      imageType={ImgCacheType.competitionScoreRankTeamLogo}
      defImagePath={SportTool.getTeamLogo(sportType)}
    />
  )
}
