import { ValueNotifier } from '../notifier'

/** The volume of every player of the page, for where there is no system volume to set. */
export const PageVolume = new ValueNotifier(1)
