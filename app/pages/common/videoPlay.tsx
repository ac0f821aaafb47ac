export { VideoPlay as default } from '../../../pages/skill/VideoPlay';
