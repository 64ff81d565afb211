/** What a report or a shield is about. */
export enum TargetType {
  comment = 1,
  content = 2,
  user = 3,
  liveRoom = 5,
  match = 6,
  chatRoom = 7,
}
