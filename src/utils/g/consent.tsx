/*
 * Keeps the user's answer to the privacy terms and holds back work that needs it. The answer lives
 * in the API config; `recordConsent` changes it, saves it and passes it on to the hosts, the SDKs
 * and event listeners. Features come in through `tryCheckUserClause`, with a callback, or
 * `checkUserClause`, with a promise. The tick on the login page is a separate flag that lasts for
 * this run.
 */
import { PrivacyEventModel } from '@/common/events'
import { UserClauseDialog } from '@/components/dialog/user_clause_dialog'
import { showDialog } from '@/platform/navigator'
import { RequestURLCached } from '@/request/request_url_cached'
import { IOSTool } from '@/utils/host/ios_tool'
import { initNativeSDK } from './device'
import { eventBus } from './general'
import { toast } from './toasts'

/** The user refused in this run when a feature asked; features don't ask again. */
export let userClauseDeclined = false
/** The agreement box of the login page. */
export let loginXieyiTicked = false

/**
 * No answer yet and a refusal (0) both count as no consent.
 */
export function hasConsent(): boolean {
  return RequestURLCached.apiConfig.checkProtocol === 1
}

export function recordConsent(agreed: boolean): void {
  RequestURLCached.apiConfig.checkProtocol = Number(agreed)
  void IOSTool.upadteAgreementStatus(0, agreed)
  RequestURLCached.saveApiConfig()
  initNativeSDK({ check: Number(agreed) })
  // Fired last, so that listeners already find `hasConsent()` true.
  if (agreed) eventBus.fire(PrivacyEventModel.of())
}

export async function showUserClauseDialog({
  barrierDismissible = false,
  leftOnTap,
  rightOnTap,
}: {
  barrierDismissible?: boolean
  leftOnTap?: () => void
  rightOnTap?: () => void
} = {}): Promise<void> {
  const agreed = await showDialog<boolean>(<UserClauseDialog />, {
    barrierDismissible,
    backDismissible: barrierDismissible,
  })
  // Closed without an answer: nothing is recorded and neither callback runs, so the question can
  // come again.
  if (agreed === undefined) return
  recordConsent(agreed)
  if (agreed) rightOnTap?.()
  else leftOnTap?.()
}

/** Answers at once; `consentCallback` carries the work on, now or after the user has accepted. */
export function tryCheckUserClause({ consentCallback }: { consentCallback?: () => void } = {}): boolean {
  if (hasConsent()) {
    consentCallback?.()
    return true
  }
  if (userClauseDeclined) {
    toast('请先去设置-用户条款点击同意后再进行此操作')
  } else {
    // Set only for a refusal given here; the dialog opened by other callers leaves the flag alone.
    const leftOnTap = () => {
      userClauseDeclined = true
    }
    void showUserClauseDialog({ barrierDismissible: true, leftOnTap, rightOnTap: consentCallback })
  }
  return false
}

/**
 * Asks even after `userClauseDeclined` was set, unlike `tryCheckUserClause`.
 */
export async function checkUserClause(): Promise<boolean> {
  if (!hasConsent()) await showUserClauseDialog({ barrierDismissible: true })
  return hasConsent()
}

/**
 * Importers can't assign an exported `let`, so the box has to go through here.
 */
export function setLoginXieyiTicked(ticked: boolean): void {
  loginXieyiTicked = ticked
  void IOSTool.upadteAgreementStatus(1, ticked)
}

export function checkLoginXieyi(): boolean {
  if (!loginXieyiTicked) toast('请阅读并同意Korvel用户协议')
  return loginXieyiTicked
}
