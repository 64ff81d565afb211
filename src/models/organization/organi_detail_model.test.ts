/*
 * Checks a round trip of the editable organisation: read, write, then read again with a new name.
 */
import { expect, test } from 'vitest'
import { OrganiInfoEditModel } from './organi_detail_model'

test('an edited organisation is sent back with its settings and without what only its page shows', () => {
  const organization = OrganiInfoEditModel.fromJson({
    name: '足协',
    stats: [{ name: '球队', value: '3' }],
    configs: [{ organizationType: 7, humanAudit: true }],
  })
  const json = organization.toJson()
  expect(organization.stats).toBeUndefined()
  // 28 inherited fields, less the 7 marked `local`, plus 4 of its own. Unset fields are counted
  // because they are written too.
  expect(Object.keys(json)).toHaveLength(25)
  expect(json.configs).toEqual([
    { accessPassWord: null, cooperationAllow: false, humanAudit: true, organizationType: 7 },
  ])
  expect(OrganiInfoEditModel.fromJson({ ...json, name: '篮协' })).toEqual({ ...organization, name: '篮协' })
})
