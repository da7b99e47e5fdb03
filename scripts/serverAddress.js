/** What is wrong with the address that is built into an app for phones. Without one a phone would ask itself, and phones let the stores' apps talk over https only. */
export const faultOfAddress = () =>
  /^https:\/\/[^/]/.test(process.env.EXPO_PUBLIC_SERVER_URL ?? '')
    ? undefined
    : 'Say which server the apps talk to, by its https address, in the setting EXPO_PUBLIC_SERVER_URL. For example: EXPO_PUBLIC_SERVER_URL=https://studio.example';
