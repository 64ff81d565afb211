/*
 * Visits the tour stops at indexes 1, 9, 17 and on.
 */
import { walkTour } from './walk'

walkTour(2)
