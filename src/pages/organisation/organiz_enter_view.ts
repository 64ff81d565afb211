import type { OrganiType } from '@/common/organization_enums'
import { G } from '@/utils/g'

/** The form that registers an organisation. */
export const OrganizEnterView = {
  /** With a kind, that is fixed. Answers true once the organisation is registered. */
  startMyselfCallback: ({ organizationType }: { organizationType?: OrganiType } = {}) =>
    G.pushNamedCallBack('/organizationEnter', organizationType),
}
