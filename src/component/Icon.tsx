import AntDesign from '@expo/vector-icons/AntDesign';

export const loadIcons = () => AntDesign.loadFont();

/** A sign of the icon font, by its name. */
export const Icon = AntDesign;
