import { View } from 'react-native';

/** An empty red screen, to try overlays against. */
export const ModalTest = () => <View style={{ flex: 1, backgroundColor: 'red' }} />;
