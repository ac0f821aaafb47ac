export { ChildWrapper } from './ChildWrapper';
export { hideGlobalModal, showGlobalModal, showToastModal } from './events';
export { GlobalModal } from './GlobalModal';
