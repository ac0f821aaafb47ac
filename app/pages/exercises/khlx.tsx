export { Khlx as default } from '../../../pages/exercises/course/Khlx';
