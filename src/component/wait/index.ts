export { hideLoader, Loader, showLoader } from './Loader';
export { RefreshModal } from './RefreshModal';
export { Spinner } from './Spinner';
export { WaitingView } from './WaitingView';
export { removeWaitLayer, showWaitLayer } from './waitLayer';
