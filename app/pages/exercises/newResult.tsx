export { NewResult as default } from '../../../pages/exercises/result/NewResult';
