export * from './device'
export * from './general'
export * from './text'
export * from './toasts'
