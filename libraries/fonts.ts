/** Every font that texts are set in: one family for each weight. */
export const fonts = {
  /** The fonts of the screens before the sign-in: a first visit waits for these alone. */
  first: {
    Besley_500: require('@expo-google-fonts/besley/500Medium/Besley_500Medium.ttf'),
    Besley_700: require('@expo-google-fonts/besley/700Bold/Besley_700Bold.ttf'),
    AtkinsonHyperlegibleNext_400: require('@expo-google-fonts/atkinson-hyperlegible-next/400Regular/AtkinsonHyperlegibleNext_400Regular.ttf'),
    AtkinsonHyperlegibleNext_500: require('@expo-google-fonts/atkinson-hyperlegible-next/500Medium/AtkinsonHyperlegibleNext_500Medium.ttf'),
    AtkinsonHyperlegibleNext_700: require('@expo-google-fonts/atkinson-hyperlegible-next/700Bold/AtkinsonHyperlegibleNext_700Bold.ttf'),
  },
  others: {
    Besley_400: require('@expo-google-fonts/besley/400Regular/Besley_400Regular.ttf'),
    Besley_600: require('@expo-google-fonts/besley/600SemiBold/Besley_600SemiBold.ttf'),
    AtkinsonHyperlegibleNext_600: require('@expo-google-fonts/atkinson-hyperlegible-next/600SemiBold/AtkinsonHyperlegibleNext_600SemiBold.ttf'),
  },
};
