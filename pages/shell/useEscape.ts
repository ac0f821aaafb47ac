/** On devices the system's back button closes the screen on top. */
export const useEscape = (_isOn: boolean): void => {};
