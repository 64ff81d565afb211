/*
 * Pins down how the account models read JSON that is incomplete or mixes numbers with text, and
 * that values survive being stored and read again.
 */
import { expect, test } from 'vitest'
import { FansDataModel, MyDataModelFollow } from './follow_models'
import { MyAssetsModel } from './my_assets_model'
import { UserDataModel } from './user_data_model'

// The rows follow the order of precedence: `lvLabel` beats the key spelt `lvLable`, either beats a
// number, `userLevel` beats `level`, and with nothing given the level is 1.
test.each([
  [{ lvLabel: '球王', lvLable: '旧', level: 3 }, '球王'],
  [{ lvLable: '旧', level: 3 }, '旧'],
  [{ level: '3', userLevel: 12 }, 'Lv.12'],
  [{}, 'Lv.1'],
])('the level label of %j is %s', (json, label) => {
  expect(UserDataModel.fromJson(json).lvLabel).toBe(label)
})

test('numbers and texts are read in either form', () => {
  // Having a `vipId` is not enough to be a VIP: 10005 counts, 10002 below does not. Text that is
  // no number gives undefined, not NaN.
  const user = UserDataModel.fromJson({ vipId: 10005, height: 180, sex: '1', praiseSum: '12' })
  expect(user).toMatchObject({ vipID: '10005', height: '180', sex: 1, praiseSum: 12, isVip: true })
  expect(UserDataModel.fromJson({ vipId: '10002', praiseSum: '很多' })).toMatchObject({
    isVip: false,
    praiseSum: undefined,
  })
})

test('only an explicit 0 asks for a nickname, also after storing', () => {
  expect(UserDataModel.fromJson({}).updatedNickname).toBe(1)
  // Goes through real JSON text, because a 0 lost on the way would come back as the default 1.
  const stored = JSON.stringify(UserDataModel.fromJson({ updatedNickname: 0 }))
  expect(UserDataModel.fromJson(JSON.parse(stored)).updatedNickname).toBe(0)
})

test('a page of followed users can be read as a page of fans', () => {
  // The entry has a level but no label, so the expected "Lv.4" shows that the derived label is
  // there after both readings.
  const follows = MyDataModelFollow.fromJson({ minTime: 5, list: [{ id: 'u', isOnline: true, level: 4 }] })
  expect(FansDataModel.fromJson(follows.toJson())).toMatchObject({
    minTime: '5',
    list: [{ id: 'u', isOnline: true, lvLabel: 'Lv.4' }],
  })
})

test('used storage is the sum of its entries', () => {
  expect(MyAssetsModel.fromJson({ usedSpace: [{ amount: 5 }, {}, { amount: '7' }] }).usedSpaceTotal).toBe(12)
  expect(MyAssetsModel.fromJson({}).usedSpaceTotal).toBe(0)
})
