/**
 * Numbers the kinds of publication: `post` follows `album` as 4, `topic` as 5.
 */
export enum PubType {
  article = 1,
  album = 3,
  post,
  topic,
}
