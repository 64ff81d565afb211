import { ChangeNotifier } from '@/platform/notifier'

/** Tells the picture views that the server has replaced a picture under its old address. */
export class CachedImageEtagChangeNotifier extends ChangeNotifier {
  /** A page keeps showing the picture it first got for an address, so the new one gets an address of its own. */
  readonly replacements = new Map<string, string>()

  replace(loadUrl: string, picture: Blob): void {
    URL.revokeObjectURL(this.replacements.get(loadUrl) ?? '')
    this.replacements.set(loadUrl, URL.createObjectURL(picture))
    this.notifyListeners()
  }
}
