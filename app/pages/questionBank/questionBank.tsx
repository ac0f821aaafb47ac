export { QuestionBank as default } from '../../../pages/questionBank/older/QuestionBank';
