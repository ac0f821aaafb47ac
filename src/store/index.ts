// Whoever asks for the store also brings it to life, whatever was loaded first.
import './store';
import { getStore } from './registry';

export default getStore;
export { getRouter, getSlices, getStore, goBack, injectRouter, injectSlices, injectStore } from './registry';
export type { AppRouter, RouteTarget } from './registry';
export type { AppDispatch, AppStore, RootState } from './store';
