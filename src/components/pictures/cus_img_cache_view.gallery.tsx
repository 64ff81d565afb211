/*
 * Lays out one sample for each kind of address, with the same picture view repeated across several
 * image types.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { Sample } from '@/gallery/sample'
import { CusImgCacheView } from './cus_img_cache_view'

const TYPES = [
  ImgCacheType.teamLogo,
  ImgCacheType.sportTeamCircle,
  ImgCacheType.competitionLogo,
  ImgCacheType.hotLive,
  ImgCacheType.picturePreview,
]

export default function PicturesGallery() {
  return Object.entries({
    loaded: `${location.origin}/storage/team/江湾联.svg`,
    'not found': `${location.origin}/storage/gone.png`,
    'missing file': '/tmp/gone.png',
    'no address': undefined,
  }).map(([title, url]) => (
    <Sample key={title} title={title}>
      <div style={{ display: 'flex', gap: 8, padding: 8 }}>
        {TYPES.map((type) => (
          <CusImgCacheView key={type} url={url} imageType={type} sportType={1} w={120} h={120} />
        ))}
      </div>
    </Sample>
  ))
}
