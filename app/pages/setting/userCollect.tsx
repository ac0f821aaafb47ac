export { UserCollection as default } from '../../../pages/questionBank/book/screens';
