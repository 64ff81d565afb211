/*
 * Draws the blocks of an article, each with its row of buttons, and reports a tap as a button type
 * and a position; it changes no block itself. Typed text is escaped before it goes to the HTML
 * view. The ampersand is replaced first, or the one in `&lt;` would be escaped again: a<b becomes
 * a&lt;b.
 */
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusTextHtmlView } from '@/components/text/cus_text_html_view'
import { Res } from '@/utils/look/res'
import type { ArticleContentViewClickType, PubArticleContentViewModel } from './article_blocks'
import styles from './pub_article_content_view.module.css'

const _up = Res.getPubAssetImg('pub_icon_up')
/**
 * Shown in this order below every block. Up and down share one icon and are told apart by their
 * label and `data-type`.
 */
const BUTTONS: [type: ArticleContentViewClickType, label: string, icon: string][] = [
  ['up', '上移', _up],
  ['down', '下移', _up],
  ['insert', '插入', Res.png('album_add')],
  ['edit', '编辑', Res.png('icon_edit')],
  ['del', '删除', Res.png('album_del')],
]

interface Props {
  blocks: PubArticleContentViewModel[]
  onClick: (type: ArticleContentViewClickType, index: number) => void
}

/** The paragraphs and pictures of an article. A tap beside them adds a paragraph. */
export function PubArticleContentView({ blocks, onClick }: Props) {
  // The ground button passes the last position, so the new paragraph goes to the end: 2 for three
  // blocks. For an empty article it passes 0, and the insert at 1 falls back to the start of the
  // empty array.
  return (
    <section className={styles.panel} aria-label="正文">
      <button
        type="button"
        className={styles.ground}
        aria-label="添加段落"
        onClick={() => onClick('insert', Math.max(0, blocks.length - 1))}
      >
        {blocks.length === 0 && '点击添加正文'}
      </button>
      {blocks.map((block, at) => (
        <article key={at}>
          {block.blockType === 'text' ? (
            <CusTextHtmlView className={styles.text} data={_asHtml(block.blockText)} />
          ) : (
            <CusImgCacheView
              className={styles.picture}
              url={block.blockImgPath}
              isPlaceholder={false}
              alt="图片"
            />
          )}
          <footer>
            {BUTTONS.map(([type, label, icon]) => (
              <button
                key={type}
                type="button"
                aria-label={label}
                data-type={type}
                onClick={() => onClick(type, at)}
              >
                <img src={icon} alt="" />
              </button>
            ))}
          </footer>
        </article>
      ))}
    </section>
  )
}

/** What the user has typed is no markup. */
const _asHtml = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
