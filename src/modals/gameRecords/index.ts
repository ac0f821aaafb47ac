export { RecordList } from './RecordList';
export { parseExtra } from './recordRow';
export { RenderItem } from './RenderItem';
export { recordsOf } from './recordsOf';
