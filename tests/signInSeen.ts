/** For a device's storage: the daily sign-in has shown itself already, whichever day a test moves the clock to. */
export const signInSeen = {
  'persist:messyState': { lastLoginTime: String(2 ** 32), _persist: '{"version":-1,"rehydrated":true}' },
};
