/** The content of a picked file in base64. */
export const readFile = async (uri: string): Promise<string> => base64Of(await (await fetch(uri)).blob());

export const base64Of = (file: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).split(',')[1] ?? '');
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
