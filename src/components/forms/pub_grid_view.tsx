import type { ReactNode } from 'react'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { PubModel, type PubShareInstance } from '@/service/pub_share_instance'
import { Res } from '@/utils/look/res'
import styles from './pub_grid_view.module.css'

interface GridProps {
  /** One cell, a row that scrolls sideways, three columns that grow downwards, or two of dotted cells. */
  layout: 'single' | 'row' | 'columns' | 'dotted'
  paths: readonly string[]
  maximum?: number
  /** In the cell that adds pictures. */
  addLabel?: ReactNode
  deleteIcon?: string
  onAdd: () => void
  onRemove: (index: number) => void
}

/** Picked pictures, each with a badge that removes it, and a cell that adds some. */
export function PictureGrid({ layout, paths, maximum = Infinity, ...props }: GridProps) {
  const { addLabel = <img src={Res.getPubAssetImg('pub_add_img')} alt="" />, deleteIcon = 'pub_del_img' } =
    props
  return (
    <ul className={styles.grid} data-layout={layout}>
      {paths.map((path, at) => (
        <li key={path + at}>
          <CusImgCacheView
            url={path}
            w={Infinity}
            h={Infinity}
            fit="cover"
            isPlaceholder={false}
            alt={`图片${at + 1}`}
          />
          <button type="button" aria-label={`删除图片${at + 1}`} onClick={() => props.onRemove(at)}>
            <img src={Res.getPubAssetImg(deleteIcon)} alt="" />
          </button>
        </li>
      ))}
      {paths.length < maximum && (
        <li>
          <button type="button" aria-label="添加图片" onClick={props.onAdd}>
            {addLabel}
          </button>
        </li>
      )}
    </ul>
  )
}

interface Props extends Pick<GridProps, 'layout' | 'addLabel' | 'deleteIcon'> {
  pictures: PubShareInstance
  maximum: number
  /** Answers the paths of up to `count` new pictures. */
  pickImages: (count: number) => Promise<string[] | undefined>
}

/** The pictures of a publishing form. */
export function PubGridView({ pictures, pickImages, ...props }: Props) {
  const { maximum } = props
  const { imgList } = pictures
  const add = async () => {
    const paths = (await pickImages(maximum - imgList.length)) ?? []
    pictures.change([...pictures.imgList, ...paths.map((path) => new PubModel(path))].slice(0, maximum))
  }
  return (
    <PictureGrid
      {...props}
      paths={imgList.map(({ localPath }) => localPath)}
      onAdd={() => void add()}
      onRemove={(index) => pictures.change(imgList.filter((_, at) => at !== index))}
    />
  )
}
