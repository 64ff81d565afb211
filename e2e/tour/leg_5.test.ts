/*
 * Visits the tour stops at indexes 4, 12, 20 and on.
 */
import { walkTour } from './walk'

walkTour(5)
