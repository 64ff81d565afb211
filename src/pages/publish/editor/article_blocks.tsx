/*
 * Keeps the paragraphs and pictures of an article in order and carries out the buttons beside
 * them. A click is remembered first, then a sheet, a picture picker or a dialog may run, and the
 * result is written at the remembered place. Every change ends in `_set`, which swaps in a new
 * array and notifies the listeners.
 */
import { CusInputController } from '@/components/input/cus_input_controller'
import { CusInputBtn3 } from '@/components/input/publish_bars'
import { rootNavigator, showSheet } from '@/platform/navigator'
import { ChangeNotifier } from '@/platform/notifier'
import { G } from '@/utils/g'
import { isBlank } from '@/utils/text/string_tool'

export type PubArticleContentViewModel =
  { blockType: 'text'; blockText: string } | { blockType: 'img'; blockImgPath: string }
export type ArticleContentViewClickType = 'up' | 'down' | 'insert' | 'edit' | 'del'

/** The body of an article that is being written. */
export class ArticleBlocks extends ChangeNotifier {
  /**
   * Replaced as a whole on each change and never altered in place.
   */
  blocks: PubArticleContentViewModel[] = []
  /** The button that was used last, and its block. */
  private _clicked = { type: 'insert' as ArticleContentViewClickType, index: -1 }

  /** `pickImage` answers the path of one picture. */
  constructor(private readonly _pickImage: () => Promise<string | undefined>) {
    super()
  }

  click(type: ArticleContentViewClickType, index: number): void {
    this._clicked = { type, index }
    // Undefined when nothing stands at the index, as for an insert into an empty article. The
    // insert branch therefore comes before those that read the block.
    const block = this.blocks[index]
    if (type === 'up') this._swap(index, index - 1, '已置顶')
    else if (type === 'down') this._swap(index, index + 1, '已置底')
    else if (type === 'insert') void this._openSheet('')
    else if (type === 'edit' && block.blockType === 'img') void this.pickImg()
    else if (type === 'edit') void this._openSheet(block.blockType === 'text' ? block.blockText : '')
    else void this._delete(index)
  }

  /** From the bar below the editor. */
  insertText(): void {
    // With three blocks this passes 2 and the text becomes the fourth. With none it passes -1,
    // which `_put` takes as the end.
    this.click('insert', this.blocks.length - 1)
  }

  appendImg(): Promise<void> {
    // A negative index sends the picture to the end. It also matches no block, so an earlier edit
    // can't turn this into a replacement.
    this._clicked.index = -1
    return this.pickImg()
  }

  /** Replaces the picture that is being edited, or else adds one behind the block. */
  async pickImg(): Promise<void> {
    // Read before the wait, so that a button tapped meanwhile doesn't redirect this picture.
    const { type, index } = this._clicked
    const edited = type === 'edit' && this.blocks[index]?.blockType === 'img'
    const path = await this._pickImage()
    if (path) this._put({ blockType: 'img', blockImgPath: path }, index, edited)
  }

  private async _delete(index: number): Promise<void> {
    const question = { costs: true, title: '您确定要删除吗？' }
    if (await G.showConfirmDialog('确定该操作？', undefined, question)) this._splice(index, 1)
  }

  /** However the sheet is closed, what was written in it is kept. */
  private async _openSheet(text: string): Promise<void> {
    const controller = new CusInputController()
    const { type, index } = this._clicked
    controller.setText(text)
    const sheet = (
      <CusInputBtn3
        controller={controller}
        onFinish={() => rootNavigator.pop(true)}
        onPickImage={() => void this.pickImg()}
      />
    )
    const isFinished = await showSheet<boolean>(sheet)
    // Finishing puts the text in even if it is blank. Closed in another way, a blank text changes
    // nothing, so an edited paragraph keeps its old words.
    if (isFinished || !isBlank(controller.text))
      this._put({ blockType: 'text', blockText: controller.text }, index, type === 'edit')
  }

  /**
   * Index 1 in A, B, C gives A, X, C when replacing and A, B, X, C when not.
   */
  private _put(block: PubArticleContentViewModel, index: number, replaces: boolean): void {
    if (index < 0) this._splice(this.blocks.length, 0, block)
    else if (replaces) this._splice(index, 1, block)
    else this._splice(index + 1, 0, block)
  }

  private _swap(index: number, other: number, atTheEnd: string): void {
    const { [index]: block, [other]: neighbour } = this.blocks
    // The check for a neighbour has to come first: moving the first block up asks for -1, which
    // `with` would count from the end of the array.
    if (neighbour) this._set(this.blocks.with(index, neighbour).with(other, block))
    else G.toast(atTheEnd)
  }

  private _splice(at: number, removed: number, ...added: PubArticleContentViewModel[]): void {
    this._set(this.blocks.toSpliced(at, removed, ...added))
  }

  private _set(blocks: PubArticleContentViewModel[]): void {
    this.blocks = blocks
    this.notifyListeners()
  }
}
