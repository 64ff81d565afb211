export * from './general'
export * from './toasts'
