/*
 * Draws blocks in their given order: texts as HTML, and pictures as buttons that open the photo
 * viewer on all pictures of the list. `_pictureOf` chooses the address for both the drawing and
 * the viewer, so the pressed picture is found in the viewer's list.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusPhotoWidget } from '@/components/pictures/photo_viewer/cus_photo_widget'
import { CusTextHtmlView } from '@/components/text/cus_text_html_view'
import type { ContentData } from '@/models/content/content_data'
import { Res } from '@/utils/look/res'
import styles from './apply.module.css'

const TEXT = 1
const IMAGE = 2
const GIF = 3

/**
 * The fallbacks use `||`, so an empty address is passed over like a missing one.
 */
function _pictureOf({ type, icon, bigImageUrl, gif }: ContentData): string | undefined {
  if (type === IMAGE) return icon || bigImageUrl
  return type === GIF ? gif || icon : undefined
}

/** An organiser's texts and pictures. */
export function ApplyInfoDetailView({ blocks, className }: { blocks: ContentData[]; className?: string }) {
  // The set drops repeats, so blocks with the same picture open the viewer at the same place.
  const pictures = [...new Set(blocks.map(_pictureOf).filter(Boolean))]
  const draw = (block: ContentData, at: number) => {
    if (block.type === TEXT) return <CusTextHtmlView key={at} className={styles.text} data={block.content} />
    const url = _pictureOf(block)
    // A block of another type, or one without an address, draws nothing.
    if (!url) return null
    return (
      <button
        key={at}
        type="button"
        className={styles.picture}
        aria-label="查看图片"
        onClick={() => void CusPhotoWidget.startMyself(pictures, pictures.indexOf(url))}
      >
        <CusImgCacheView
          url={url}
          w={Infinity}
          imageType={ImgCacheType.multiplePicture}
          defImagePath={Res.png('nodata')}
          borderRadius={4}
          isShowGif={block.type === GIF}
        />
      </button>
    )
  }
  return <div className={className}>{blocks.map(draw)}</div>
}
