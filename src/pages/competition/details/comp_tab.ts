/** The ids by which the server lists a competition's tabs. */
export enum CompTab {
  home = 0,
  schedule = 1,
  ranking = 2,
  teams = 3,
  info = 4,
  content = 5,
  videos = 6,
  applyInfo = 7,
  album = 8,
  popularity = 9,
  shop = 11,
}
