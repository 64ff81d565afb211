/*
 * Draws the navigator with the overlay after it, and listens to host events for as long as it is
 * mounted.
 */
import { useEffect } from 'react'
import { NavigatorView } from './platform/navigator_view'
import { OverlayView } from './platform/overlay_view'
import { startHostEvents } from './service/host_events'
import { NativeSocketTool } from './service/native_socket_tool'

export function MyApp() {
  useEffect(() => {
    const stopHostEvents = startHostEvents()
    // Runs on unmount: events stop first, then the socket is released.
    return () => {
      stopHostEvents()
      NativeSocketTool.releaseSocket()
    }
  }, [])
  return (
    <>
      <NavigatorView />
      <OverlayView />
    </>
  )
}
