export { StartCareerView } from './archives/start_career_view'
