import { showPage } from '@/platform/navigator'
import { form } from '@/platform/screen'

export const CusImgCropView = form(() => import('./cus_img_crop_body'), {
  /**
   * Lets the user cut the picture file `source` to `aspectRatio` (0 is 4:3). Answers the path of the
   * result, which is `folder` + `name` + the source's extension and holds PNG data.
   */
  startMyselfCallback: (
    aspectRatio: number,
    source: string,
    folder: string,
    name: string,
    maxPixels?: number,
  ): Promise<string | undefined> =>
    showPage(<CusImgCropView {...{ aspectRatio, source, folder, name, maxPixels }} />),
})
