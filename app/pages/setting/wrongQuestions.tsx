export { ErrorCollections as default } from '../../../pages/questionBank/book/screens';
