/** The phone's picker has done so already. */
export const compress = async (_uri: string, base64: string, _quality: number): Promise<string> => base64;
