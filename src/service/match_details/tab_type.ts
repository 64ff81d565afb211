/** The tabs that the server may list for a match. */
export enum MatchTabType {
  chat = 1,
  dynamic = 2,
  squad = 3,
  content = 4,
  textLive = 5,
  info = 6,
  replays = 8,
  data = 9,
  popularity = 10,
  shop = 11,
}
