export { TaskPage as default } from '../../../pages/task/TaskPage';
