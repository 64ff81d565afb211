import { isAllowed, type Permission, System } from '@/platform/system'
import { G } from '@/utils/g'

export interface PermissionTexts {
  /** A dialog that says why, before the phone is asked. */
  explanation?: { title: string; text: string }
  /** The toast after a refusal. */
  refusal?: string
}

/** "cancelled": the user has closed the explanation, and the phone was not asked. */
export type PermissionOutcome = 'granted' | 'refused' | 'cancelled'

export class PermissionTool {
  static async isGranted(name: Permission): Promise<boolean> {
    return isAllowed(await System.permissionStatus(name))
  }

  /** Explains, unless all are granted already, and asks for one after the other until one is refused. */
  static async ask(
    names: Permission | Permission[],
    { explanation, refusal }: PermissionTexts = {},
  ): Promise<PermissionOutcome> {
    const wanted = [names].flat()
    if (explanation) {
      if ((await Promise.all(wanted.map(PermissionTool.isGranted))).every(Boolean)) return 'granted'
      if (!(await PermissionTool.explain(explanation))) return 'cancelled'
    }
    for (const name of wanted) {
      if (isAllowed(await System.requestPermission(name))) continue
      if (refusal) G.toast(refusal)
      return 'refused'
    }
    return 'granted'
  }

  /** `ask`, for a caller that only needs to know whether to go on. */
  static async request(names: Permission | Permission[], texts?: PermissionTexts): Promise<boolean> {
    return (await PermissionTool.ask(names, texts)) === 'granted'
  }

  /** Answers whether the user agrees to be asked. */
  static async explain({ title, text }: { title: string; text: string }): Promise<boolean> {
    return (await G.showConfirmDialog(text, undefined, { title })) === true
  }
}
