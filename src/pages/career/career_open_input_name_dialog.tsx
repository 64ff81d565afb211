/*
 * Asks for a player's name in a dialog that refuses blank input.
 */
import { InputDialog } from '@/components/dialog/input_dialog'
import { showDialog } from '@/platform/navigator'
import { Res } from '@/utils/look/res'
import { isBlank } from '@/utils/text/string_tool'

export class CareerOpenInputNameDialog {
  /** Answers the trimmed name; nothing when the user leaves. */
  static async show(): Promise<string | undefined> {
    const name = await showDialog<string>(
      <InputDialog
        title="你的名字"
        hint="请输入球员名字"
        icon={Res.png('career_input_name_icon')}
        button="确定"
        check={(text) => (isBlank(text) ? '姓名不能为空' : undefined)}
      />,
    )
    // Leaving gives undefined, which passes through; a name typed as " Li " comes back as "Li".
    return name?.trim()
  }
}
