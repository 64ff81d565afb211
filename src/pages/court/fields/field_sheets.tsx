/*
 * Two sheets for the fields of a court: one makes an empty group from a sport and a size, the
 * other edits or deletes a single field. Both take the size from ScaleRow, which opens the picker
 * for the sport it is given and reports the choice upwards. The group sheet hands its result to
 * onDone, while the field sheet returns it through close. The field passed in is not changed;
 * edits are made on a copy.
 */
import { useState } from 'react'
import { fieldScaleBtbMap, fieldScaleFootMap } from '@/common/field_scales'
import { SportType } from '@/common/sport_type'
import { Button } from '@/components/buttons/button'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { closeKeyboard } from '@/components/forms/close_keyboard'
import { PickUtil } from '@/components/pickers/pick_util'
import { StadiumDataModel, StadiumFieldModel } from '@/models/court/stadium_data_model'
import { useClose } from '@/platform/route_context'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './fields.module.css'

const SPORTS = [
  { name: '足球', sportType: SportType.football },
  { name: '篮球', sportType: SportType.basketball },
]

/**
 * Whatever is not football, undefined included, gets the basketball scales.
 */
const _scalesOf = (sportType: number | undefined) =>
  sportType === SportType.football ? fieldScaleFootMap : fieldScaleBtbMap

interface ScaleProps {
  label: string
  sportType?: number
  scale?: number
  onPicked: (scale: number) => void
}

function ScaleRow({ label, sportType, scale, onPicked }: ScaleProps) {
  const pick = async () => {
    const picked = await PickUtil.showFieldScalePicker(sportType, scale)
    // Compared with undefined, so that a scale of 0 would still count as a choice.
    if (picked !== undefined) onPicked(picked)
  }
  return (
    <div className={styles.row}>
      <span>{label}</span>
      <button type="button" className={styles.box} aria-label={label} onClick={() => void pick()}>
        {_scalesOf(sportType).get(scale ?? 0)}
        <img src={Res.png('ic_more_down')} alt="" />
      </button>
    </div>
  )
}

/** Hands over a new, empty group. It stays open until it is closed from outside. */
export function StadiumAddViewDialog({ onDone }: { onDone: (group: StadiumFieldModel) => void }) {
  const close = useClose()
  const [sportType, setSportType] = useState<number>(SportType.football)
  const [fieldScale, setScale] = useState([...fieldScaleFootMap.keys()][0])
  const choose = (type: number) => {
    setSportType(type)
    // The scale chosen so far may belong to the other sport's map, so it goes back to the first
    // one of the sport just chosen.
    setScale([..._scalesOf(type).keys()][0])
  }
  return (
    <SheetFrame className={styles.sheet}>
      <h2>添加球场</h2>
      <div className={styles.row}>
        <span>球类</span>
        {SPORTS.map((sport) => (
          <button
            key={sport.name}
            type="button"
            className={styles.choice}
            aria-pressed={sport.sportType === sportType}
            onClick={() => choose(sport.sportType)}
          >
            <img src={Res.png(sport.sportType === sportType ? 'v_choosed' : 'v_choose')} alt="" />
            {sport.name}
          </button>
        ))}
      </div>
      <ScaleRow label="球场类型" sportType={sportType} scale={fieldScale} onPicked={setScale} />
      <div className={styles.buttons}>
        <Button
          size="large"
          onClick={() => onDone(StadiumFieldModel.of({ sportType, fieldScale, fields: [] }))}
        >
          确定
        </Button>
        <Button size="large" className={styles.plain} onClick={() => close()}>
          取消
        </Button>
      </div>
    </SheetFrame>
  )
}

/**
 * Accepts 12, 12., 12.5 and .5; refuses an empty text, a lone point, signs and exponents such as
 * 1e3.
 */
const PRICE = /^(\d+(\.\d*)?|\.\d+)$/

/** Closes with the changed copy, or with false when the field is to be deleted. */
export function FieldEditViewDialog({ field }: { field: StadiumDataModel }) {
  const close = useClose()
  // The field goes through JSON so that typing does not touch the original before the sheet
  // closes.
  const [copy, setCopy] = useState(() => StadiumDataModel.fromJson(field.toJson()))
  const { price: oldPrice = 0 } = field
  // Kept as text, so that a half-typed 12. is not rewritten. A price of 20 starts as 20.0, one of
  // 12.5 as 12.5.
  const [price, setPrice] = useState(Number.isInteger(oldPrice) ? oldPrice.toFixed(1) : String(oldPrice))
  // A fresh clone gives React a new reference; assigning to copy itself would not redraw.
  const change = (values: Partial<StadiumDataModel>) => setCopy(Object.assign(copy.clone(), values))

  const submit = () => {
    // Number alone would read an empty text as 0, hence the pattern first. Digits too many for a
    // number become Infinity, which the next check refuses along with NaN.
    const value = PRICE.test(price.trim()) ? Number(price) : Number.NaN
    if (!Number.isFinite(value)) return G.toast('请输入正确的价格')
    close(Object.assign(copy, { price: value }))
  }
  return (
    <SheetFrame className={styles.sheet} onClickCapture={closeKeyboard}>
      <h2 className="ellipsis">球场编辑-{field.name}</h2>
      <label className={styles.row}>
        <span>球场名称</span>
        <input value={copy.name ?? ''} onChange={({ target }) => change({ name: target.value })} />
      </label>
      <ScaleRow
        label="球场大小"
        sportType={copy.sportType}
        scale={copy.fieldScale}
        onPicked={(fieldScale) => change({ fieldScale })}
      />
      <label className={styles.row}>
        <span>参考价格</span>
        <input inputMode="decimal" value={price} onChange={({ target }) => setPrice(target.value)} />
      </label>
      <div className={styles.buttons}>
        <Button size="large" onClick={submit}>
          确定
        </Button>
        <Button size="large" className={styles.delete} data-costs onClick={() => close(false)}>
          删除场地
        </Button>
      </div>
    </SheetFrame>
  )
}
