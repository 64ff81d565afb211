// What gallery entries share.
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { OwnThingEBModel } from '@/common/events'
import type { OrganiType } from '@/common/organization_enums'
import { useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { Action } from './sample'

/**
 * An absolute address: kind 'a' and name 'b' give the origin followed by '/storage/a/b.svg'.
 * Neither part is escaped.
 */
export const picture = (kind: string, name: string) => `${location.origin}/storage/${kind}/${name}.svg`

/**
 * Answers a handler, so that the toast appears on the tap and not while rendering.
 */
export const tapped = (what: string) => () => G.toast(`已点击${what}`)

/** Loads at first, for another user and on request. */
export function useLoaded<T>(load: () => Promise<T>): [T | undefined, () => void] {
  const { user } = useProvider(UserModelNoti)
  const [value, setValue] = useState<T>()
  // A failed load is logged as a warning, and the value from before stays.
  const reload = () => void load().then(setValue, console.warn)
  // An effect event sees the newest load without being a dependency. A load function made anew on
  // each render therefore starts nothing, while a changed user id does.
  const loadFor = useEffectEvent((_userID?: string) => reload())
  useEffect(() => loadFor(user?.id), [user?.id])
  return [value, reload]
}

export function SignedIn({ children }: { children: ReactNode }) {
  const { user } = useProvider(UserModelNoti)
  // The children aren't mounted before there is a user, so they may count on one.
  return user ? children : <Action title="sign in (the first number manages things)" run={G.launchLogin} />
}

/** Gives its children the user's organisation, and lists its partners as the service has them. */
export function Organization(props: { kind: OrganiType; children: (router: OrganiPageRouter) => ReactNode }) {
  const [router, reload] = useLoaded(async () => {
    const { organization } = new RequestTool()
    // The first organisation is the one used. Without any, the router stays undefined and nothing
    // is rendered.
    const [own] = await organization.myManagerOrganization()
    if (!own) return undefined
    const { organizationID, organizationType: organizationKind } = own
    // Here organizationType is the kind of the partners asked for, not that of the user's own
    // organisation, which goes into the router as organizationKind.
    const selection = await organization.myCooperationList({
      keyword: '',
      organizationID,
      organizationType: props.kind,
    })
    return OrganiPageRouter.of({ organizationID, organizationKind, partnerKind: props.kind, selection })
  })
  // Without a dependency list this subscribes anew after each render, and what the bus answers is
  // handed to React as the cleanup.
  useEffect(() => G.eventBus.on(OwnThingEBModel, reload))
  return (
    router && (
      <>
        {props.children(router)}
        <p role="note" style={{ padding: 12, fontSize: 11 }}>
          {router.selection?.map((partner) => `${partner.name}: ${partner.cooperationStatus}`).join(', ')}
        </p>
      </>
    )
  )
}

/** The margin that a list gives its cards. */
export function Inset({ children }: { children: ReactNode }) {
  // The column is fixed at 100%, because an automatic one would grow with a card whose content is
  // too wide.
  return (
    <div style={{ display: 'grid', gridTemplateColumns: '100%', gap: 4, padding: '0 12px' }}>{children}</div>
  )
}
