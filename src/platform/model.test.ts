/*
 * Pins down what the field readers of a record accept, convert and refuse, and then how a whole
 * record behaves. A table drives the readers one at a time, without any class around them. After
 * it, one small class combines renamed keys, defaults, encoders and local fields, and is read from
 * JSON, written back, refused and cloned.
 */
import { describe, expect, test } from 'vitest'
import {
  bool,
  type Checks,
  count,
  cutInt,
  type Field,
  type Fields,
  flag,
  int,
  list,
  local,
  looseInt,
  looseReal,
  looseText,
  Model,
  map,
  rawList,
  real,
  record,
  records,
  text,
  trueOrOne,
  tryInt,
} from './model'

describe('readers', () => {
  // `reads` pairs each input with the value it must become; each input in `refuses` must throw.
  type Case = [name: string, reader: Field<unknown>, reads: [unknown, unknown][], refuses: unknown[]]
  // The lists show two different ways out: null is dropped before the item reader sees it, while
  // '' does reach the reader. So `looseInt` turns '' into nothing and it is dropped too, but
  // `count` turns it into 0, which stays: [null, ''] gives [0]. Zeros survive because the filter
  // looks for null and undefined, not for falsy values.
  const cases: Case[] = [
    [
      'int',
      int,
      [
        [3, 3],
        [null, undefined],
      ],
      [3.5, '3', true],
    ],
    [
      'real',
      real,
      [
        [3, 3],
        [3.5, 3.5],
      ],
      ['3.5'],
    ],
    [
      'cutInt',
      cutInt,
      [
        [-3.9, -3],
        [null, undefined],
      ],
      ['3', true],
    ],
    ['text', text, [['', '']], [3]],
    ['bool', bool, [[false, false]], [1, 'true']],
    ['map', map, [[{ a: 1 }, { a: 1 }]], [[], 'a']],
    [
      'rawList',
      rawList,
      [
        [
          [null, '1', 2],
          [null, '1', 2],
        ],
      ],
      [{}, 1],
    ],
    [
      'list',
      list(looseInt),
      [
        [
          [null, '1', '', 0],
          [1, 0],
        ],
      ],
      [{}, ['x']],
    ],
    [
      'flag',
      flag,
      [
        [1, true],
        ['true', true],
        ['1', false],
        ['TRUE', false],
        [2, false],
        [null, false],
      ],
      [],
    ],
    [
      'trueOrOne',
      trueOrOne,
      [
        [1, true],
        [true, true],
        ['true', false],
        [null, false],
      ],
      [],
    ],
    [
      'count',
      count,
      [
        [null, 0],
        ['', 0],
        ['12', 12],
        [2.9, 2],
        [true, 1],
      ],
      ['x', '1.5', []],
    ],
    [
      'looseInt',
      looseInt,
      [
        ['', undefined],
        [[], undefined],
        ['-3', -3],
        [3.9, 3],
      ],
      ['3px'],
    ],
    [
      'tryInt',
      tryInt,
      [
        ['-3', -3],
        [3.9, 3],
        ['3px', undefined],
        ['', undefined],
        [true, undefined],
      ],
      [],
    ],
    ['a list whose reader has a default', list(count), [[[null, ''], [0]]], []],
    [
      'looseReal',
      looseReal,
      [
        ['1.5', 1.5],
        [false, 0],
        [{}, undefined],
      ],
      ['', 'x'],
    ],
    [
      'looseText',
      looseText,
      [
        [12, '12'],
        [false, 'false'],
        [null, undefined],
      ],
      [],
    ],
    [
      'a default',
      bool.or(true),
      [
        [null, true],
        [false, false],
      ],
      ['false'],
    ],
    ['a required field', int.required(), [[0, 0]], [null, undefined]],
  ]

  test.each(cases)('%s', (_, reader, reads, refuses) => {
    // Each result is put back beside its input, so that a failure shows which value was misread.
    expect(reads.map(([value]) => [value, reader.read(value, {})])).toEqual(reads)
    for (const value of refuses) expect(() => reader.read(value, {}), JSON.stringify(value)).toThrow()
  })
})

/**
 * Refers to itself through `parent` and `branches`, so nesting can be tested with a single class.
 */
class Club extends Model {
  id?: number
  name?: string
  secret?: string
  open?: boolean
  parent?: Club
  branches: Club[] = []
  selected = true
  label?: string

  /**
   * `id` has two keys: it is read from `ID` but written as `clubId`. `local` fields are skipped in
   * reading, so `selected` keeps its initial true.
   */
  static fields: Fields<Club> = {
    id: int.key('ID', 'clubId'),
    name: text,
    secret: text.readOnly(),
    open: flag.writtenAs(Number),
    parent: record(() => Club).omitEmpty(),
    branches: records(() => Club).or(() => []),
    selected: local,
    label: local,
  }

  static checks: Checks = { cityID: int }

  /**
   * Runs once all columns are read, so both parts of the label are there. `Club.of` doesn't call
   * it, and leaves the label unset.
   */
  protected override afterRead() {
    this.label = `${this.id} ${this.name}`
  }
}

describe('a record', () => {
  test('is read by its table alone', () => {
    // Each odd entry has a purpose: `id` must lose to `ID`, `selected` must be ignored, and the
    // null branch must vanish.
    const club = Club.fromJson({
      ID: 1,
      id: 2,
      name: 'A',
      selected: false,
      cityID: 7,
      branches: [null, { ID: 3 }],
    })
    expect(club).toMatchObject({ id: 1, name: 'A', selected: true, label: '1 A', branches: [{ id: 3 }] })
    expect(club.branches[0]).toBeInstanceOf(Club)
    expect(club).not.toHaveProperty('cityID')
  })

  test("is written under the server's keys, nested records included", () => {
    const club = Club.of({ id: 1, secret: 's', open: true, branches: [Club.of({ name: 'B', open: false })] })
    // `secret` is missing though it was set, and `parent` because it is empty; an empty `name` is
    // still written, as null.
    const json = {
      clubId: 1,
      name: null,
      open: 1,
      branches: [{ clubId: null, name: 'B', open: 0, branches: [] }],
    }
    expect(club.toJson()).toStrictEqual(json)
    // Comparing texts makes the order of the keys count too: it follows the `fields` table.
    expect(JSON.stringify({ club })).toBe(JSON.stringify({ club: json }))
  })

  // Each level puts its own key before the message of the level below, which is how a wrong name
  // deep inside yields the whole path.
  test.each([
    [[], 'expected an object'],
    ['club', 'expected an object'],
    [{ cityID: '7' }, 'cityID: expected an integer'],
    [{ parent: { branches: [{ name: 5 }] } }, 'parent: branches: name: expected a text'],
  ])('refuses %j and says where', (json, message) => {
    expect(() => Club.fromJson(json)).toThrow(message)
  })

  test('is cloned one level deep', () => {
    // False differs from the class's initial value, so the copy must really take over the values
    // after it is constructed.
    const club = Club.of({ name: 'A', selected: false })
    const copy = club.clone()
    expect(copy).toStrictEqual(club)
    expect(copy).not.toBe(club)
    // The list is shared: adding a branch to the copy would add it to the original.
    expect(copy.branches).toBe(club.branches)
  })
})
