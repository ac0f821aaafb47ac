export { ExerciseList as default } from '../../../pages/questionBank/subject/ExerciseList';
