import { createElement, type ReactNode } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'

/** What an element shows, without what made it. */
export type Drawn = string | { tag: string; props: Record<string, unknown>; children: Drawn[] }

export interface Call {
  url: string
  headers: Record<string, string>
  body: string | null
}

const root = createRoot(document.getElementById('app') as HTMLElement)

function View({ of }: { of: Drawn }): ReactNode {
  if (typeof of === 'string') return of
  return createElement(of.tag, of.props, ...of.children.map((it) => View({ of: it })))
}

async function ask({ url, ...options }: Call) {
  return (await fetch(url, { method: 'POST', ...options })).json()
}

/** A tap on a view, done without anything that an app needs beside. Answers how long it took to be laid out. */
async function timeToView(view: Drawn, steps: Call[][]): Promise<number> {
  const start = performance.now()
  for (const calls of steps) await Promise.all(calls.map(ask))
  flushSync(() => root.render(createElement(View, { of: view })))
  document.body.getBoundingClientRect()
  return performance.now() - start
}

Object.assign(window, { timeToView })
