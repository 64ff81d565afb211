/*
 * Draws one block of a content's body: rich text, a video's cover with a play button, or a
 * picture. The block's type picks the branch, and whatever is neither text nor video is treated as
 * a picture. A tap on a picture opens the viewer on the pictures of the whole content, while a tap
 * on a video hands the block to the page's state.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusPhotoWidget } from '@/components/pictures/photo_viewer/cus_photo_widget'
import { CusTextHtmlView } from '@/components/text/cus_text_html_view'
import type { ContentData } from '@/models/content/content_data'
import { Res } from '@/utils/look/res'
import { aspectOf, BlockType, lengthLabel, pictureOf, picturesOf } from '../content_blocks'
import type { ContentDetailViewState } from '../content_detail_state'
import styles from './content_article.module.css'

/** The screen less the side margins. */
const WIDTH = 698
const STAND_IN = { defImagePath: Res.noData, defW: 240, defH: 240 }

interface Props {
  state: ContentDetailViewState
  block: ContentData
}

export function ContentBlock({ state, block }: Props) {
  if (block.type === BlockType.text) return <CusTextHtmlView data={block.content} className={styles.text} />
  if (block.type === BlockType.video) return <Video state={state} block={block} />
  const address = pictureOf(block)
  // A block without a picture address takes up no room, not even for the caption.
  if (!address) return null
  // The height follows from the address: an aspect of 2 gives 698 / 2 = 349. A missing or zero
  // aspect is passed on as it is, which avoids a division by zero.
  const aspect = aspectOf(address)
  // The list is gathered at the tap. The place is found by address, so a picture that occurs twice
  // opens at its first place.
  const onViewBigImg = () => {
    const pictures = picturesOf(state.blocks)
    void CusPhotoWidget.startMyself(pictures, pictures.indexOf(address))
  }
  return (
    <figure className={styles.figure}>
      <button type="button" aria-label="查看图片" onClick={onViewBigImg}>
        <CusImgCacheView
          {...STAND_IN}
          url={address}
          imageType={ImgCacheType.picturePreview}
          isShowGif={block.type === BlockType.gif}
          w={WIDTH}
          h={aspect && WIDTH / aspect}
          borderRadius={4}
        />
      </button>
      <figcaption>
        <i>图片来自网络如有侵权，请联系删除</i>
      </figcaption>
    </figure>
  )
}

function Video({ state, block }: Props) {
  const length = lengthLabel(block.totalSeconds)
  // The cover falls back to the item's own icon when the block's is missing or empty. The length
  // label is left out when `lengthLabel` gives nothing.
  return (
    <figure className={styles.figure}>
      <button type="button" aria-label="播放视频" onClick={() => void state.playVideo(block)}>
        <CusImgCacheView
          {...STAND_IN}
          url={(block.icon ?? block.bigImageUrl) || state.item.iconUrl}
          imageType={ImgCacheType.multiplePicture}
          isShowGif
          w={WIDTH}
          borderRadius={4}
        />
        <img className={styles.play} src={Res.iconPlay} alt="" />
        {length && <span className={styles.length}>{length}</span>}
      </button>
      {block.desc && <figcaption> ▲{block.desc}</figcaption>}
    </figure>
  )
}
