import type { Json } from '@/platform/model'

export const RegisterLoginView = {
  /** The iOS host's result of a sign-in with Apple. */
  async appleIDLogin(result: Json): Promise<void> {
    await (await import('./entry/register_login_state')).RegisterLoginState.appleIDLogin(result)
  },
}
