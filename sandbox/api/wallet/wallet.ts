import type { Handlers } from '../../core/call.ts'

export const handlers: Handlers = {
  UserWallet: (call) => call.world.wallet.balance(call.requireUser()),
}

export const controls: Handlers = {
  /** The balance of the user `id`, after booking `change` when it is given. */
  tickets(call) {
    const { users, wallet } = call.world
    const user = users.require(call.requireText('id'))
    wallet.book(user, call.int('change') ?? 0)
    return wallet.balance(user)
  },

  /** An order that the stand-in host can pay. */
  newOrder: (call) => call.world.wallet.placeOrder(call.requireText('title'), call.requireInt('cents')),
}
