import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';
import type { DeviceStore } from './deviceStore.types';
import { tellingWhenFull } from './fullStorage';

/** A login ticket may be the child's only key, so it lies in the device's protected store. */
const SECRETS = ['sid', 'onlyKeys'];

const protectedStore: DeviceStore = {
  getItem: SecureStore.getItemAsync,
  setItem: SecureStore.setItemAsync,
  removeItem: SecureStore.deleteItemAsync,
};

const openStore = tellingWhenFull(AsyncStorage);

const storeOf = (key: string): DeviceStore => (SECRETS.includes(key) ? protectedStore : openStore);

export const deviceStore: DeviceStore = {
  getItem: (key) => storeOf(key).getItem(key),
  setItem: (key, value) => storeOf(key).setItem(key, value),
  removeItem: (key) => storeOf(key).removeItem(key),
};
