/**
 * Wording for asking for storage permission, with photos or files filled in.
 */
export const NO_STORAGE_PERMISSION = '没有存储权限'

export const storageExplanation = (what: '照片' | '文件') => ({
  title: '存储权限使用说明',
  text: `开启存储权限后，才可以将Korvel的${what}保存到手机`,
})
