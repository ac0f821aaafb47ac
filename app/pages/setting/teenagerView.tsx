export { TeenagerView as default } from '../../../pages/setting/teen/TeenagerView';
