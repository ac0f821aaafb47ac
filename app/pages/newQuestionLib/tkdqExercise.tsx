export { TkdqExercise as default } from '../../../pages/exercises/list/TkdqExercise';
