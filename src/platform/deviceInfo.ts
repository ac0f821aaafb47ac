import * as Application from 'expo-application';
import Constants from 'expo-constants';
import * as Device from 'expo-device';
import { Platform } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import type { DeviceInfo } from './deviceInfo.types';

/** A plain status bar is lower than this, in points. */
const LOWEST_NOTCH = 28;
const isAndroid = Platform.OS === 'android';
const { top = 0, left = 0, right = 0 } = initialWindowMetrics?.insets ?? {};

export const deviceInfo: DeviceInfo = {
  appName: Application.applicationName ?? '',
  appVersion: Application.nativeApplicationVersion ?? '',
  buildVersion: Application.nativeBuildVersion ?? '',
  applicationId: Application.applicationId ?? '',

  manufacturer: Device.manufacturer ?? '',
  brand: Device.brand ?? '',
  model: Device.modelName ?? '',
  modelId: Device.modelId ?? Device.designName ?? '',
  deviceName: Device.deviceName ?? '',
  // Some Android phones name the build that theirs is based on.
  osName: isAndroid ? 'Android' : (Device.osName ?? ''),
  osVersion: Device.osVersion ?? '',
  osBuildId: Device.osBuildId ?? '',
  isEmulator: !Device.isDevice,
  isTablet: Device.deviceType === Device.DeviceType.TABLET || Device.deviceType === Device.DeviceType.DESKTOP,
  hasNotch: Math.max(top, left, right) >= LOWEST_NOTCH,
  totalMemory: Device.totalMemory ?? undefined,

  readUserAgent: async () => (await Constants.getWebViewUserAgentAsync()) ?? '',
  readUniqueId: async () => (isAndroid ? Application.getAndroidId() : await Application.getIosIdForVendorAsync()) ?? '',
};
