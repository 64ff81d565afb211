/*
 * Visits the tour stops at indexes 3, 11, 19 and on.
 */
import { walkTour } from './walk'

walkTour(4)
