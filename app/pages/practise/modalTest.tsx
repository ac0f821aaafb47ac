export { ModalTest as default } from '../../../pages/lobby/ModalTest';
