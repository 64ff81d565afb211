/*
 * Shows the short text views, the editor emoji, the plain texts and the HTML view with samples of
 * what they handle. The HTML sample is state shared with a text area, so editing the source
 * redraws the view at once.
 */
import { useState } from 'react'
import { Block, Sample } from '@/gallery/sample'
import { CusEmojiTextView } from './cus_emoji_text_view'
import { CusTextEmojiView } from './cus_text_emoji_view'
import { CusTextHtmlView } from './cus_text_html_view'
import { CusFixSizeTextView, CusTextView } from './plain_texts'

/**
 * Mixes known emoji, a topic and an unknown code, and is shown at one line and at three.
 */
const COMMENT =
  '最后一分钟绝杀[酷][看VAR][三个赞] #江湾联赛# [不是表情] 这场比赛值得反复回看，下一轮继续加油！'

/**
 * The newline after `[踢球]` belongs to a sentence and is kept, while those between list items or
 * table rows only lay out the source and are dropped. The second picture has a path of its own,
 * `gone.png`.
 */
const article = (storage: string) => `<h2>竞赛规程</h2>
<p>比赛采用<b>七人制</b>[踢球]
详见 https://example.org/rules#/a 和 #江湾联赛# ，或<a href="https://example.org/join">报名页</a>。</p>
<img src="${storage}/cover/决赛.svg"><img src="${storage}/gone.png">
<ul>
  <li>上下半场各25分钟</li>
  <li>换人不限次数</li>
</ul>
<table>
  <tr><th colspan="2">积分</th></tr>
  <tr><td>胜</td><td>3</td></tr>
</table>`

export default function RichTextGallery() {
  // The initializer function builds the article on the first render only, so later edits aren't
  // overwritten.
  const [html, setHtml] = useState(() => article(`${location.origin}/storage`))
  return (
    <>
      <Sample title="short texts">
        <Block>
          <CusTextEmojiView text={COMMENT} />
          <CusTextEmojiView text={COMMENT} maxLines={3} />
          <CusTextEmojiView text="彩色弹幕飘过[点赞]" msgColor={['#FF4309', '#3096FF']} />
          <CusTextEmojiView />
        </Block>
      </Sample>
      <Sample title="editor and plain texts">
        <Block>
          {['[酷]', '[超巨失误]', '[三个赞]'].map((code) => (
            <CusEmojiTextView key={code} code={code} />
          ))}
          <CusFixSizeTextView text="固定字号" />
          <CusTextView text="可以选择的文字" textAlign="right" />
        </Block>
      </Sample>
      <Sample title="html">
        <Block>
          <CusTextHtmlView data={html} />
        </Block>
      </Sample>
      <Block>
        <textarea
          aria-label="source"
          rows={6}
          style={{ width: '100%' }}
          value={html}
          onChange={(event) => setHtml(event.target.value)}
        />
      </Block>
    </>
  )
}
