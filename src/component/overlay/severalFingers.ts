/** On a device, keys hear each finger by themselves. */
export {};
