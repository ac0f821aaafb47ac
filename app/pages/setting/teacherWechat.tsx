export { TeacherWechat as default } from '../../../pages/setting/TeacherWechat';
