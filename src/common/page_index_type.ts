/** The page that subscribed to a match's pushes, whose data is refreshed after a reconnect. */
export enum PageIndexType {
  listPages = 0,
  matchDetail = 1,
  homePage = 2,
}
