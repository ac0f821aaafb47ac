export { StudyReport as default } from '../../../pages/task/report/StudyReport';
