export { ExerciseList as default } from '../../../pages/questionBank/lesson/ExerciseList';
