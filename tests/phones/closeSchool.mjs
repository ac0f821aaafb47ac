import { close } from './school.mjs';

export default () => close();
