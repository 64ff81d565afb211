/*
 * Loads the global styles, then starts the app on the initial route without waiting for the
 * promise.
 */
import './global.css'
import { initialRoute } from './routes/initial_route'
import { startApp } from './start_app'

void startApp(initialRoute)
