/*
 * Shows a paged list under sample headings: in three columns, with the different footers, with a
 * row that throws, and with no items. The data is made up on the spot after a 600 ms wait, so the
 * loading states can be seen. The box has a fixed height, which gives the list something to scroll
 * in.
 */
import { Sample } from '@/gallery/sample'
import { usePagedList } from './paged_list'
import { PagedListView } from './paged_list_view'
import { type FooterStyle, RefresherStyle } from './refresher_style'

interface Props {
  footer?: FooterStyle
  columns?: number
  pages?: number
  /** The row that can't be drawn. */
  broken?: number
}

function Numbers({ pages = 3, broken, ...look }: Props) {
  const list = usePagedList<number>({
    async request({ page }) {
      await new Promise((resolve) => setTimeout(resolve, 600))
      // Page 1 gives 1 to 10 and page 3 gives 21 to 30. Page 4 is past the default of 3 and comes
      // back empty, as does page 1 when `pages` is 0.
      return Array.from({ length: page > pages ? 0 : 10 }, (_, index) => (page - 1) * 10 + index + 1)
    },
  })
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: 260 }}>
      <PagedListView
        list={list}
        gap={20}
        renderItem={(number) => {
          // Compared with the item's value, not its index. It throws at each drawing, so a retry
          // fails again.
          if (number === broken) throw new Error('a broken row')
          return <p style={{ padding: 12, background: '#fff' }}>第 {number} 行</p>
        }}
        {...look}
      />
    </div>
  )
}

export default function RefresherGallery() {
  return (
    <>
      <Sample title="grid">
        <Numbers columns={3} />
      </Sample>
      {Object.entries(RefresherStyle).map(([name, footer]) => (
        <Sample key={name} title={name}>
          <Numbers footer={footer} />
        </Sample>
      ))}
      <Sample title="a row that throws">
        <Numbers broken={2} />
      </Sample>
      <Sample title="empty">
        <Numbers pages={0} />
      </Sample>
    </>
  )
}
