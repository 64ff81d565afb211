/*
 * Visits the tour stops at indexes 5, 13, 21 and on.
 */
import { walkTour } from './walk'

walkTour(6)
