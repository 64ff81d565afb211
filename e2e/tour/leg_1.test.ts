/*
 * Visits the tour stops at indexes 0, 8, 16 and on.
 */
import { walkTour } from './walk'

walkTour(1)
