import { ChangeNotifier } from '@/platform/notifier'

/** A list's edit mode and the rows chosen in it, by id: they stay chosen when the list is read again. */
export class Selection<Id = string> extends ChangeNotifier {
  isEditing = false
  private readonly _ids = new Set<Id>()

  get ids(): Id[] {
    return [...this._ids]
  }

  get size(): number {
    return this._ids.size
  }

  has(id: Id): boolean {
    return this._ids.has(id)
  }

  /** Keeps what is chosen. */
  toggleEditing(): void {
    this.isEditing = !this.isEditing
    this.notifyListeners()
  }

  /** Leaves edit mode with nothing chosen. */
  stop(): void {
    this.isEditing = false
    this.clear()
  }

  toggle(id: Id): void {
    if (!this._ids.delete(id)) this._ids.add(id)
    this.notifyListeners()
  }

  choose(ids: readonly Id[]): void {
    for (const id of ids) this._ids.add(id)
    this.notifyListeners()
  }

  clear(): void {
    this._ids.clear()
    this.notifyListeners()
  }

  /** Forgets chosen rows that the list no longer has. */
  retain(ids: readonly Id[]): void {
    const gone = this.ids.filter((id) => !ids.includes(id))
    for (const id of gone) this._ids.delete(id)
    if (gone.length > 0) this.notifyListeners()
  }
}
