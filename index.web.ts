import './src/platform/olderBrowsers';

/** The heaviest modules come first, each in a task of its own: in between, the browser draws and hears its user. */
const parts = [
  () => require('react-native-web/dist/exports/StyleSheet'),
  () => require('react-native-web/dist/exports/FlatList'),
  () => require('react-native-web/dist/exports/Animated'),
  () => require('react-native'),
  () => require('react-native-reanimated'),
  () => require('@/protocol'),
  () => require('@/school'),
  () => require('@/store'),
  () => require('./pages/shell/RootLayout'),
  () => require('expo-router/entry'),
];

function runNext() {
  parts.shift()!();
  if (parts.length) setTimeout(runNext);
}
setTimeout(runNext);
