import { useEffect, useState } from 'react'

/** What `read` takes from the clock, which is right after a rest in the background too. It redraws only on a change. */
export function useEachSecond<T extends number | boolean | undefined>(read: () => T): T {
  const [, setValue] = useState(read)
  useEffect(() => {
    const timer = setInterval(() => setValue(read()), 1000)
    return () => clearInterval(timer)
  })
  return read()
}
