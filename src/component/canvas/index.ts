export * from './GestureView';
export * from './metrics';
export * from './MyStyleSheet';
export * from './platConfig';
export * from './points';
export * from './safeArea';
export * from './useKeyBoard';
export * from './useMWindowDimension';
