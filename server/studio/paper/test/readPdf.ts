import { inflateSync } from 'node:zlib';

/** The texts on each page of a document, one for each line that was drawn. The file names its letters by their place in the font. */
export function readPdf(file: Uint8Array): readonly (readonly string[])[] {
  const source = Buffer.from(file).toString('latin1');
  const objects = new Map([...source.matchAll(/(\d+) 0 obj\n([\s\S]*?)\nendobj/g)].map(([, id, body]) => [id, body!] as const));
  const contentOf = (id: string) => {
    const body = objects.get(id)!;
    return inflateSync(Buffer.from(body.slice(body.indexOf('stream\n') + 7), 'latin1')).toString('latin1');
  };
  const lettersOf = (font: string) => {
    const [, map = ''] = objects.get(font)!.match(/\/ToUnicode (\d+)/)!;
    const [, letters = ''] = contentOf(map).match(/beginbfrange\n.*?\[(.*?)\]/)!;
    // Some letters are drawn as one, such as f and l.
    return [...letters.matchAll(/<([\w ]+)>/g)].map(([, codes]) => String.fromCharCode(...codes!.split(' ').map(code => Number.parseInt(code, 16))));
  };
  const fonts = new Map([...source.matchAll(/^\/(F\d+) (\d+) 0 R$/gm)].map(([, name, id]) => [name, lettersOf(id!)] as const));
  const pages = [...objects.values()].flatMap(body => body.match(/\/Contents (\d+)/)?.[1] ?? []);
  return pages.map(page =>
    [...contentOf(page).matchAll(/^\/(F\d+) .* Tf\n\[(.*)\] TJ$/gm)].map(([, font, pieces]) =>
      [...pieces!.matchAll(/<(\w+)>/g)]
        .flatMap(([, codes]) => codes!.match(/..../g)!)
        .map(code => fonts.get(font)![Number.parseInt(code, 16)])
        .join(''),
    ),
  );
}
