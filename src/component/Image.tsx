/** The pictures of all screens. */
export { Image, ImageBackground } from 'react-native';
