export { useDraft } from './drafts';
export { onHardwareBack } from './hardwareBack';
export { Mask } from './Mask';
export { OverlayHost } from './OverlayHost';
export { PortalsManager, useCloseOverlay } from './PortalsManager';
export { SecondTapGuard } from './SecondTapGuard';
export { useHardwareBack } from './useHardwareBack';
export { Wrap } from './Wrap';
export { isJustUncovered, noteUncovering, SECOND_TAP_MS, touches } from './uncovering';
