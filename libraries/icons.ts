import type glyphs from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialIcons.json';

type Glyphs = typeof glyphs;
/** An interface, so that the compiler names it instead of listing 2,234 icons. */
interface Icons extends Glyphs {}
export type IconName = keyof Icons;
