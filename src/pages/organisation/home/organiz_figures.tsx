/*
 * Provides two pieces for the head of an organisation's page: a row of figures and a carousel of
 * associations. Both draw what they are given and load nothing. The carousel keeps its own
 * position, which it learns from Embla's events.
 */
import '@/title_font.css'
import useEmblaCarousel from 'embla-carousel-react'
import { useEffect, useState } from 'react'
import { OrganisationLogo } from '@/components/organisation/base_content_item_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { Res } from '@/utils/look/res'
import styles from './organiz_figures.module.css'

export function OrganisationStats({ organisation }: { organisation: OrganiDetailModel }) {
  // The related school isn't one of the stats; it gets a cell of its own after them, with a logo
  // in place of the value.
  const { stats = [], relatedSchool } = organisation
  return (
    <div className={styles.stats}>
      {stats.map(({ name, value }, at) => (
        <div key={at}>
          <b className="ellipsis">{value}</b>
          <span className="ellipsis">{name}</span>
        </div>
      ))}
      {relatedSchool && (
        <div>
          <CusImgCacheView url={relatedSchool.logo} w={56} h={56} defImagePath={Res.defaultAvatar} />
          <span className="ellipsis">{relatedSchool.name}</span>
        </div>
      )}
    </div>
  )
}

/** The official associations that it works with, one at a time. */
export function CooperationOrgs({ organisations }: { organisations: readonly OrganiDetailModel[] }) {
  const [index, setIndex] = useState(0)
  const [frame, carousel] = useEmblaCarousel()
  // Embla's API is undefined until the frame is mounted, so the effect runs again once it is
  // there. The first slide needs no event, as index starts at 0.
  useEffect(() => {
    carousel?.on('select', () => setIndex(carousel.selectedScrollSnap()))
  }, [carousel])
  // Placed after the hooks, so that their order holds when the list becomes empty or is filled
  // later.
  if (organisations.length === 0) return null
  // The index counts from 0, so the first of three reads 1/3. Embla moves the first child of the
  // element with the ref, which is why the slides have a div of their own inside the frame.
  return (
    <section className={styles.associations} aria-label="合作官方协会">
      <header>
        <h3 style={{ backgroundImage: `url(${Res.select})` }}>合作官方协会</h3>
        <span>
          {index + 1}/{organisations.length}
        </span>
      </header>
      <div ref={frame} className={styles.frame}>
        <div>
          {organisations.map(({ logo, name, cityName = '-' }, at) => (
            <article key={at}>
              <OrganisationLogo url={logo} size={96} />
              <div>
                <h4 className="clamp">{name}</h4>
                <p className="ellipsis">{cityName}</p>
              </div>
            </article>
          ))}
        </div>
      </div>
    </section>
  )
}
