export { Pet as default } from '../../../pages/pet/Pet';
