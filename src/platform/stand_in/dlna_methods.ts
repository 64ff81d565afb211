import type { LocalService } from './local_service'
import { type Methods, nothingToDo } from './methods'

/** The TVs are the local service's. */
export function dlnaMethods(service: LocalService): Methods {
  // Requests may overtake each other, and a stop must not overtake a play.
  let last: Promise<unknown> = Promise.resolve()
  const send = (control: string) => (args: object) => {
    const sent = last.then(() => service.ask(control, args))
    last = sent.catch(nothingToDo)
    return sent
  }
  return {
    startSearch: nothingToDo,
    stopSearch: nothingToDo,
    renderers: () => service.ask('findTvs'),
    setUrl: send('setTvUrl'),
    play: send('playTv'),
    stop: send('stopTv'),
  }
}
