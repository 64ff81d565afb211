import { screen } from '@/platform/screen'

/** A match's tab of replays and highlights. The page around it plays them. */
export const MatDetailCollectionView = screen(() => import('./match_tab/collection_body'))
