/** The rows of the message centre, in their order. */
export const MESSAGE_KINDS = {
  system: { noticeType: 0, title: '系统消息', icon: 'icon_horn', route: '/systemNotify' },
  audit: { noticeType: 1, title: '审核消息', icon: 'icon_notice', route: '/auditNotify' },
  comment: { noticeType: 2, title: '评论', icon: 'icon_comment_yellow', route: '/comment' },
  like: { noticeType: 3, title: '点赞', icon: 'icon_like_blue', route: '/dianZan' },
  follow: { noticeType: 4, title: '关注', icon: 'icon_follow_red', route: '/follow' },
} as const

/**
 * The union of the entries' literal types, which a new entry joins by itself. Rows are compared by
 * identity, so pass the entries themselves and not copies.
 */
export type MessageKind = (typeof MESSAGE_KINDS)[keyof typeof MESSAGE_KINDS]
