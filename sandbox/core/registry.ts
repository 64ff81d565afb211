import { type Call, Code, type Handler, type Handlers, Refusal } from './call.ts'

/** What a file named in `api/features.ts` may export. */
export interface Feature {
  /** Endpoints of the API and of the statistics service. */
  handlers?: Handlers
  /** What a tester may do to the world. */
  controls?: Handlers
  /** Things worth a look, which the control `showcase` answers by name. */
  showcase?: Handlers
}

/** The handlers of one sort from all features, by name. */
export class Registry {
  private readonly _entries = new Map<string, { feature: string; handler: Handler }>()

  constructor(features: Record<string, Feature>, sort: keyof Feature) {
    for (const [feature, exported] of Object.entries(features)) {
      for (const [name, handler] of Object.entries(exported[sort] ?? {})) {
        const taken = this._entries.get(name)
        if (taken) throw new Error(`${name} is in the ${sort} of both ${taken.feature} and ${feature}`)
        this._entries.set(name, { feature, handler })
      }
    }
  }

  get names(): string[] {
    return [...this._entries.keys()]
  }

  answer(name: string, call: Call): unknown {
    const entry = this._entries.get(name)
    if (entry) return entry.handler(call)
    console.warn(`[sandbox] no handler for ${name}`)
    throw new Refusal(`接口不存在：${name}`, Code.notFound)
  }
}
