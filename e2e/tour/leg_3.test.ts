/*
 * Visits the tour stops at indexes 2, 10, 18 and on.
 */
import { walkTour } from './walk'

walkTour(3)
