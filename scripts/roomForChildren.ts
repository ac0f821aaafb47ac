import { type ConfigPlugin, withGradleProperties } from 'expo/config-plugins';

/** Android gives an app's key-value store 6 MB in all. A school's tablet that hundreds of children share needs more. */
const roomForChildren: ConfigPlugin = (config) =>
  withGradleProperties(config, ({ modResults, ...mod }) => ({
    ...mod,
    modResults: [...modResults, { type: 'property', key: 'AsyncStorage_db_size_in_MB', value: '50' }],
  }));

export default roomForChildren;
