/*
 * Shows one court with its address, follow and phone buttons, field sizes, services and photos.
 * One loader fetches the details by `args.stadiumID`; the title and the camera button read its
 * value directly, while `Court` receives it through the LoaderView. The follow button gets the
 * loader's refresh as a callback, so that a change there can bring in the details anew.
 */
import { FavType } from '@/common/fav_type'
import { ImgCacheType } from '@/common/img_cache_type'
import { SportType } from '@/common/sport_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { FloatingButtons } from '@/components/buttons/floating_buttons'
import { SteadyButton } from '@/components/buttons/steady_button'
import { useFollow } from '@/components/buttons/use_follow'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusPhotoWidget } from '@/components/pictures/photo_viewer/cus_photo_widget'
import { type StadiumDataModel, StadiumDetailsDataModel } from '@/models/court/stadium_data_model'
import { RequestTool } from '@/request/request_tool'
import type { StadiumPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { openDialler } from '@/utils/host/dialler'
import { Res } from '@/utils/look/res'
import { CourtMonitorList } from '../court_monitor_view'
import { CourtPlaceView } from '../fields/court_place_view'
import styles from './court_detail.module.css'

export default function CourtDetailView({ args }: { args: StadiumPageRouter }) {
  const loader = useLoader<StadiumDetailsDataModel>({
    request: () => new RequestTool().stadium.stadiumInfo(args.stadiumID),
    refused: new StadiumDetailsDataModel(),
    // Details can arrive without a stadium. They count as empty, since `Court` would have nothing
    // to draw.
    isEmpty: ({ stadium }) => !stadium,
  })
  // The camera button is left out only while the phase is 'loading'. It passes the details on if
  // they hold a stadium and undefined otherwise, which the camera list accepts.
  return (
    <div className={styles.page}>
      <AppNavBar
        title={loader.value?.stadium?.name ?? ''}
        titleColor="#fff"
        bgColor="transparent"
        brightness="dark"
      />
      <div className={styles.body}>
        <LoaderView loader={loader} scrolls>
          {(details) => <Court details={details} reload={() => void loader.refresh()} />}
        </LoaderView>
      </div>
      {loader.phase !== 'loading' && (
        <FloatingButtons className={styles.floating}>
          <button
            type="button"
            className={styles.cameras}
            onClick={() => CourtMonitorList.push(loader.value?.stadium && loader.value)}
          >
            场馆
            <br />
            监控
          </button>
        </FloatingButtons>
      )}
    </div>
  )
}

/**
 * Sections with nothing to show are left out together with their headings. For the tags this also
 * matters because splitting an empty text would still give one, blank, tag; "a,b" gives two.
 */
function Court({ details, reload }: { details: StadiumDetailsDataModel; reload: () => void }) {
  // The lists may be missing from the answer; the defaults let the code below spread and count
  // them without checks.
  const { stadium: court, fbFields = [], btbFields = [] } = details
  if (!court) return null
  // The photo viewer is given a copy of this list, so it can't alter the one in the loaded
  // details, and the index of the tapped photo to start from.
  const { gallerys = [] } = court
  // The sport is known only from which list a group came in, so it is attached here, before the
  // two become one. Football comes first: two football groups and one basketball group make three
  // rows in that order.
  const groups = [
    ...fbFields.map((group) => ({ group, type: SportType.football })),
    ...btbFields.map((group) => ({ group, type: SportType.basketball })),
  ]
  return (
    <div className={styles.court}>
      <header className={styles.head}>
        <CusImgCacheView
          className={styles.cover}
          url={court.thumbnail}
          w={306}
          h={204}
          fit="cover"
          imageType={ImgCacheType.multiplePicture}
          defImagePath={Res.png('icon_stadium_default')}
        />
        <div>
          <h2 className="clamp">{court.name}</h2>
          <p className={styles.place}>
            <img src={Res.png('icon_location_blue')} alt="" />
            <span>
              地点: {court.address}
              {court.addressDetail}
            </span>
            <img src={Res.png('icon_navigation')} alt="" />
          </p>
        </div>
      </header>
      <div className={styles.bar}>
        <Follow court={court} reload={reload} />
        <button type="button" onClick={() => _call(court.phones)}>
          <img src={Res.png('icon_phone')} alt="" />
          电话预订
        </button>
      </div>
      {groups.length > 0 && (
        <section>
          <h3>球场规模</h3>
          {groups.map(({ group, type }, at) => (
            <CourtPlaceView
              key={at}
              sportType={type}
              title={group.getScaleName({ type })}
              fields={group.fields}
            />
          ))}
        </section>
      )}
      {court.tags && (
        <section>
          <h3>服务设施</h3>
          <p className={styles.tags}>
            {court.tags.split(',').map((tag, at) => (
              <span key={at}>{tag}</span>
            ))}
          </p>
        </section>
      )}
      {gallerys.length > 0 && (
        <section>
          <h3>球场图片</h3>
          <div className={styles.photos}>
            {gallerys.map((photo, at) => (
              <button
                key={at}
                type="button"
                aria-label={`球场图片 ${at + 1}`}
                onClick={() => void CusPhotoWidget.startMyself([...gallerys], at)}
              >
                <CusImgCacheView
                  url={photo}
                  w={Number.POSITIVE_INFINITY}
                  h={Number.POSITIVE_INFINITY}
                  fit="cover"
                  imageType={ImgCacheType.multiplePicture}
                  defImagePath={Res.png('bg_album')}
                />
              </button>
            ))}
          </div>
        </section>
      )}
    </div>
  )
}

function Follow({ court, reload }: { court: StadiumDataModel; reload: () => void }) {
  // The id is turned into text, but a missing one stays undefined and doesn't become the word
  // "undefined".
  const { isFollow, count, onTap } = useFollow({
    favoriteID: court.stadiumID?.toString(),
    favType: FavType.stadium,
    overlay: true,
    refresh: reload,
  })
  // The icon and the pressed state both follow `isFollow`, so what is seen and what a screen
  // reader says agree. A count that isn't known shows as 0.
  return (
    <SteadyButton aria-pressed={isFollow} onClick={onTap}>
      <img src={Res.png(isFollow ? 'my_collecting' : 'grey_collect')} alt="" />
      {count ?? 0}人收藏
    </SteadyButton>
  )
}

/**
 * Asks before it dials. The dialog shows the same text that goes into the `tel:` address, so the
 * user sees what is about to be called.
 */
function _call(phones: string | undefined): void {
  // An empty text counts as no number, just like a missing one.
  if (!phones) {
    G.toast('该场馆未预留电话号码')
    return
  }
  // The dialog is closed first, so it is no longer in the way when the user comes back from the
  // dialler.
  const rightOnTap = () => {
    G.pop()
    void openDialler(`tel:${phones}`)
  }
  G.showCustomDialog({ title: '是否拨打场馆电话？', contentText: phones, rightOnTap })
}
