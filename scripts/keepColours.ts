import { AndroidConfig, type ConfigPlugin, withAndroidStyles } from 'expo/config-plugins';

const { assignStylesValue, getAppThemeGroup } = AndroidConfig.Styles;
const refusal = { name: 'android:forceDarkAllowed', value: 'false', targetApi: '29' };

/** Some makers' phones darken every app in the evening, and black stones turn white. This writes that ours may not be. */
const keepColours: ConfigPlugin = (config) =>
  withAndroidStyles(config, ({ modResults, ...mod }) => ({
    ...mod,
    modResults: assignStylesValue(modResults, { add: true, parent: getAppThemeGroup(), ...refusal }),
  }));

export default keepColours;
