export { componentMAskBox } from './componentMAskBox';
export { showAskBox, showMsgBox } from './plainBoxes';
export { CloseButton, ConfirmButton, Dialog, showDialog } from './Dialog';
