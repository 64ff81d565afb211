/*
 * Draws the media of a post's card: its pictures as tiles that open the photo viewer, or a video's
 * cover with a play mark. The tiles show the small images while the viewer gets the big ones, and
 * both go by the same index.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CardButton } from '@/components/buttons/card_tap'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusPhotoWidget } from '@/components/pictures/photo_viewer/cus_photo_widget'
import type { DisMediaData } from '@/models/content/dis_parts'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import styles from './content_media.module.css'
import { pictureMark } from './picture_mark'

/**
 * Limits the tiles only. Of nine pictures six are drawn, and a tap on the last tile opens the
 * viewer at index 5 of nine.
 */
const MOST_TILES = 6

/** One large picture, or a grid of the first six. A tap opens the viewer over all of them. */
export function ContentPictures({ mediaList }: { mediaList: DisMediaData[] }) {
  // Four pictures get the `square` class on top of `grid`.
  const isSingle = mediaList.length === 1
  // A picture without any address still keeps its place. Filtering it out would shift the indexes,
  // and a tile would open its neighbour.
  const bigImgs = mediaList.map(({ bigImg, littleImg }) => bigImg || littleImg || '')
  return (
    <div className={cx(isSingle ? styles.single : styles.grid, mediaList.length === 4 && styles.square)}>
      {mediaList.slice(0, MOST_TILES).map(({ littleImg }, index) => {
        // Worked out from the small image's address; without a mark the badge is left out.
        const mark = pictureMark(littleImg)
        return (
          <CardButton
            key={index}
            className={styles.tile}
            aria-label={`查看图片 ${index + 1}`}
            onTap={() => CusPhotoWidget.startMyself(bigImgs, index)}
          >
            {isSingle ? <SinglePicture url={littleImg} /> : <GridPicture url={littleImg} />}
            {mark && <span className={styles.mark}>{mark}</span>}
          </CardButton>
        )
      })}
    </div>
  )
}

/**
 * Has no fixed height or fit, unlike a grid tile, and shows its own picture when loading fails.
 */
function SinglePicture({ url }: { url?: string }) {
  return (
    <CusImgCacheView
      url={url}
      imageType={ImgCacheType.multiplePicture}
      customPlaceholder={null}
      customErrorWidget={<img className={styles.missing} src={Res.noData} alt="" />}
    />
  )
}

function GridPicture({ url }: { url?: string }) {
  return (
    <CusImgCacheView
      url={url}
      imageType={ImgCacheType.multiplePictures}
      defImagePath={Res.homeDefaultImg}
      defFit="cover"
      h={198}
    />
  )
}

/** A video's cover under the play mark, as large as its class makes it. */
export function VideoCover(props: { url?: string; imageType: ImgCacheType; className: string }) {
  // The play mark doesn't depend on the cover, so it is there without a `url` too.
  return (
    <div className={cx(styles.cover, props.className)}>
      <CusImgCacheView
        url={props.url}
        imageType={props.imageType}
        defImagePath={Res.homeDefaultImg}
        defFit="cover"
      />
      <img src={Res.png('icon_play')} alt="视频" />
    </div>
  )
}
