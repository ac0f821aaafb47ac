/** Where code that is no screen finds the store and the router. */
import type { Slice } from '@reduxjs/toolkit';
import type { AppStore } from './store';

/** A path, absolute or relative, or a path with its parameters. */
export type RouteTarget = string | { pathname: string; params?: Record<string, any> };

export interface AppRouter {
  push(target: RouteTarget): void;
  replace(target: RouteTarget): void;
  back(): void;
}

let store: AppStore;
let router: AppRouter | undefined;
let slices: Record<string, Slice> = {};

export const getStore = () => store;
export const injectStore = (next: AppStore) => (store = next);

/** The router of the root layout's latest render; nothing before the first. */
export const getRouter = () => router;
export const injectRouter = (next: AppRouter) => (router = next);

/** Closes this many screens. It always leads somewhere: the root layout's router knows the way home. */
export function goBack(screens = 1): void {
  for (let closed = 0; closed < screens; closed++) router?.back();
}

export const getSlices = () => slices;
export const injectSlices = (next: Record<string, Slice>) => (slices = next);
