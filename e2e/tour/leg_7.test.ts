/*
 * Visits the tour stops at indexes 6, 14, 22 and on.
 */
import { walkTour } from './walk'

walkTour(7)
