export { NewQuestionLib as default } from '../../../pages/questionBank/home/NewQuestionLib';
