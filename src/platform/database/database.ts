import { SharedDatabase } from './shared_database'
import { WorkerDatabase } from './worker_database'

export type Row = Record<string, unknown>

export interface Statement {
  sql: string
  /** The values of the "?" placeholders. Booleans are stored as 0 and 1. */
  bind?: unknown[]
}

export interface Outcome {
  rows: Row[]
  /** How many rows the statement wrote or removed. */
  changes: number
  /** The row id of the latest insert. */
  rowID: number
}

export interface Database {
  /**
   * Runs the statements as one transaction: all of them or none. Calls run in the order they were made.
   * A call is repeated when the tab that served it closes before it answers, so a write must be one
   * that does no harm when it runs twice.
   */
  run(statements: Statement[]): Promise<Outcome[]>
}

/** Loads the engine on first use. Under unit tests each call gives a new database in memory. */
export async function openDatabase(fileName: string): Promise<Database> {
  if (import.meta.env.MODE === 'test') return (await import('./engine')).openMemoryDatabase()
  return new SharedDatabase(fileName, () => new WorkerDatabase(fileName))
}
