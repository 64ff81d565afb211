/*
 * Visits the tour stops at indexes 7, 15, 23 and on.
 */
import { walkTour } from './walk'

walkTour(8)
