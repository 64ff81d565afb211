/*
 * Offers a gallery action that opens the player name dialog.
 */
import { Action } from '@/gallery/sample'
import { CareerOpenInputNameDialog } from './career_open_input_name_dialog'

export default function CareerGallery() {
  return <Action title="player name" run={CareerOpenInputNameDialog.show} />
}
