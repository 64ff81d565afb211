/*
 * Starts the app with the gallery as its '/index' route.
 */
import '@/global.css'
import { Route } from '@/platform/navigator'
import { startApp } from '@/start_app'
import { GalleryView } from './gallery_view'

void startApp(() => new Route(<GalleryView />, { name: '/index' }))
