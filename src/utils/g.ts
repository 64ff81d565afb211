export * as G from './g/index'
