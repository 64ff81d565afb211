/*
 * Loads a player's archive, collects the edits and saves it. The wheels and the city picker write
 * through `change` into the loader's value, so what the form shows is also what gets saved. A new
 * photo stays a local path until saving, when it is uploaded first and its address put into the
 * archive. The page closes only after the server has accepted the update.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { ExtensionBkblPositionEnum, ExtensionBkbPositionType } from '@/common/player_positions'
import { SportType } from '@/common/sport_type'
import { Loader } from '@/components/lists/loader'
import { pickCity, pickOne } from '@/components/pickers/pickers'
import type { ArchiveDataModel } from '@/models/career/archive_data_model'
import { RequestTool } from '@/request/request_tool'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { uploadLogo } from '@/utils/media/upload_logo'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { isBlank, trimTexts } from '@/utils/text/string_tool'

/**
 * `value` goes into the archive and `text` onto the wheel. They differ where the archive holds a
 * number, as with 1 for 左脚.
 */
interface Choice {
  value: number | string
  text: string
}

/**
 * The choices are in the order of the rows, and `_startOf` relies on the last one being the
 * largest number.
 */
interface Wheel {
  title: string
  choices: Choice[]
  /** It opens on the first row until something has been picked there. */
  startsAtTop?: boolean
}

type Key = 'height' | 'weight' | 'playerState' | 'ballAge' | 'age' | 'useFoot' | 'position'

/**
 * Both ends are included: 5 to 70 gives 66 rows, from 5 + 0 to 5 + 65.
 */
const _numbers = (min: number, max: number): Choice[] =>
  Array.from({ length: max - min + 1 }, (_, n) => ({ value: min + n, text: String(min + n) }))
/**
 * The same rows with the text as the value, because height and weight are kept as text: 100 to 230
 * begins with '100', not 100.
 */
const _measures = (min: number, max: number) => _numbers(min, max).map(({ text }) => ({ value: text, text }))
const _texts = (texts: (string | undefined)[]) => texts.map((text = '') => ({ value: text, text }))

export const FEET: Choice[] = [
  { value: 1, text: '左脚' },
  { value: 2, text: '右脚' },
]
export const READY = '随时应战'

/**
 * A position is stored by its name. A sport without an entry gives undefined, which `showPicker`
 * turns into an empty wheel.
 */
const POSITIONS: Record<number, Choice[] | undefined> = {
  [SportType.football]: _texts([0, 1, 2, 3].map(ExtensionBkblPositionEnum.name)),
  [SportType.basketball]: _texts([0, 1, 2, 3, 4].map(ExtensionBkbPositionType.name)),
}

/**
 * The position is left out because its choices depend on the sport; `showPicker` builds that wheel
 * itself.
 */
const WHEELS: Record<Exclude<Key, 'position'>, Wheel> = {
  height: { title: '身高选择', choices: _measures(100, 230), startsAtTop: true },
  weight: { title: '体重选择', choices: _measures(30, 100), startsAtTop: true },
  playerState: { title: '球员状态选择', choices: [{ value: 0, text: READY }] },
  ballAge: { title: '球龄选择', choices: _numbers(0, 70) },
  age: { title: '年龄选择', choices: _numbers(5, 70) },
  useFoot: { title: '惯用脚选择', choices: FEET },
}

/** The row of the value, or the nearest one to a number outside the wheel. */
function _startOf(choices: Choice[], value: number | string | undefined): Choice | undefined {
  // On the wheel from 5 to 70, 80 gives the row 70, while 3 isn't found and falls back to the
  // first row, 5. A missing value also gives the first row, and an empty wheel gives undefined.
  const [first, last] = [choices[0], choices.at(-1)]
  if (typeof value === 'number' && last && value > Number(last.value)) return last
  return choices.find((choice) => choice.value === value) ?? first
}

export interface MyArchivesEditProps {
  args: CompPageRouter
}

export class MyArchivesEditState extends BasicUmengState<MyArchivesEditProps> {
  /** Without one there is nothing to save. */
  readonly loader = this.part(
    new Loader<ArchiveDataModel>({
      request: () => new RequestTool().user.getMineArcHives(this.props.args.sportType),
      isEdited: 'player',
    }),
  )
  /** The path of a newly picked photo. */
  photo?: string
  /**
   * What has been picked since the page opened. It matters for the wheels with `startsAtTop`.
   */
  private readonly _picked = new Set<Key>()

  getName(): string {
    return 'MyArchivesEditView'
  }

  /**
   * Changes the loaded archive in place, inside `setState` so that the form is drawn again. Before
   * anything is loaded the values go into a temporary object and are lost.
   */
  change(values: Partial<ArchiveDataModel>): void {
    this.setState(() => Object.assign(this.loader.value ?? {}, values))
  }

  async showPicker(key: Key): Promise<void> {
    const { sportType = -1 } = this.props.args
    const wheel: Wheel =
      key === 'position'
        ? { title: '位置选择', choices: POSITIONS[sportType] ?? [], startsAtTop: true }
        : WHEELS[key]
    // Height, weight and position have no starting row at first, even if the archive holds a
    // value; after a pick they open on the picked one. The other wheels start from the archive's
    // value each time.
    const isPlaced = !wheel.startsAtTop || this._picked.has(key)
    const start = isPlaced ? _startOf(wheel.choices, this.loader.value?.[key]) : undefined
    const picked = await pickOne({
      title: wheel.title,
      items: wheel.choices,
      label: ({ text }) => text,
      // Comparing the objects themselves works because `start` comes out of the same array.
      selected: (choice) => choice === start,
    })
    // Closing the wheel without a choice leaves the archive as it is and doesn't mark the key as
    // picked.
    if (!picked) return
    this._picked.add(key)
    this.change({ [key]: picked.value })
  }

  async showCityPicker(): Promise<void> {
    const { areaID: cityID, areaName: place } = this.loader.value ?? {}
    const picked = await pickCity({ title: '地区选择', place, cityID })
    // Without a picked city there is no id to parse and the result is NaN, so nothing changes. A
    // city whose id doesn't start with a number is passed over too.
    const areaID = Number.parseInt(picked?.city.id ?? '', 10)
    if (picked && !Number.isNaN(areaID)) this.change({ areaID, areaName: picked.city.name })
  }

  async showPhotoPicker(): Promise<void> {
    const path = await FileTool.chooseOneImageOrVideo()
    if (path) this.setState(() => (this.photo = path))
  }

  async btnSave(archive: ArchiveDataModel): Promise<void> {
    if (isBlank(archive.playerName)) return G.toast('姓名不能为空')
    trimTexts(archive, 'profile')
    await this.run(() => this._save(archive), { failure: '保存失败，请重试' })
  }

  /** Whoever goes back during the upload saves nothing. */
  private async _save(archive: ArchiveDataModel): Promise<void> {
    if (this.photo) {
      // Built from the player's id and the file's suffix, so a later photo of the same type gets
      // the same key.
      const key = `UserAvatar/${archive.playerID}${FileTool.getFileSuffix(this.photo)}`
      const address = await uploadLogo(this.photo, key, ImgCacheType.playerLogo_300)
      if (!this.mounted) return
      // Ends the save before the update is sent; the form stays open with its edits and the picked
      // photo.
      if (!address) return G.toast('保存头像失败')
      archive.photo = address
    }
    const reply = await new RequestTool().user.playerUpdate(this.props.args.sportType, archive)
    // A refusal shows the server's message and keeps the page open, so the edits aren't lost.
    G.toast(reply.ok ? '保存成功' : `保存失败：${reply.msg ?? ''}`)
    if (reply.ok) this.close()
  }
}
