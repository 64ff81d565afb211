// The sizes of a court's fields by the server's codes, in the order in which pickers offer them.

/** Five-a-side is 12, because 5 is taken by basketball. */
export const fieldScaleFootMap: ReadonlyMap<number, string> = new Map([
  [12, '5人场'],
  [7, '7人场'],
  [8, '8人场'],
  [11, '11人场'],
])

export const fieldScaleBtbMap: ReadonlyMap<number, string> = new Map([
  [3, '半场'],
  [5, '全场'],
])
