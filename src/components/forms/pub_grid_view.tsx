import { type ReactNode, useState } from 'react'
import { scrollByMouse } from '@/components/gestures/scroll_by_mouse'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { PubModel, PubShareInstance } from '@/service/pub_share_instance'
import { Res } from '@/utils/look/res'
import styles from './pub_grid_view.module.css'

interface Props {
  /** One cell, a row that scrolls sideways, three columns that grow downwards, or two of dotted cells. */
  layout: 'single' | 'row' | 'columns' | 'dotted'
  maximum: number
  /** Answers the paths of up to `count` new pictures. */
  pickImages: (count: number) => Promise<string[] | undefined>
  /** In the cell that adds pictures. */
  addLabel?: ReactNode
  deleteIcon?: string
}

/** The pictures of a publishing form, which it keeps in `PubShareInstance.imgList`. It starts empty. */
export function PubGridView({ layout, maximum, pickImages, ...props }: Props) {
  const { addLabel = <img src={Res.getPubAssetImg('pub_add_img')} alt="" />, deleteIcon = 'pub_del_img' } =
    props
  const [images, setImages] = useState<PubModel[]>([])
  const change = (list: PubModel[]) => {
    PubShareInstance.imgList = list
    setImages(list)
  }
  const add = async () => {
    const paths = await pickImages(maximum - images.length)
    if (paths?.length)
      change([...PubShareInstance.imgList, ...paths.map((path) => new PubModel(path))].slice(0, maximum))
  }
  return (
    <ul ref={layout === 'row' ? scrollByMouse : undefined} className={styles.grid} data-layout={layout}>
      {images.map((image, at) => (
        <li key={image.localPath + at}>
          <CusImgCacheView
            url={image.localPath}
            w={Infinity}
            h={Infinity}
            fit="cover"
            isPlaceholder={false}
            alt={`图片${at + 1}`}
          />
          <button
            type="button"
            aria-label={`删除图片${at + 1}`}
            onClick={() => change(images.filter((one) => one !== image))}
          >
            <img src={Res.getPubAssetImg(deleteIcon)} alt="" />
          </button>
        </li>
      ))}
      {images.length < maximum && (
        <li>
          <button type="button" aria-label="添加图片" onClick={() => void add()}>
            {addLabel}
          </button>
        </li>
      )}
    </ul>
  )
}
