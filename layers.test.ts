import { globSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { expect, test } from 'vitest';

const definition = ['lib/definition'];
const data = [...definition, 'lib/platform', 'lib/data'];
const bindings = [...data, 'lib/bindings'];
const actions = [...bindings, 'lib/actions'];
const components = [...actions, 'lib/components'];
const screen = [...components, 'lib/screen'];
const navigation = [...screen, 'lib/navigation'];
const product = ['lib', 'libraries', 'app', 'server', 'images'];
/** What the files of a folder may import from outside it. */
const may: { readonly [folder: string]: readonly string[] } = {
  'lib/definition': [],
  'lib/platform': definition,
  'lib/data': data,
  'lib/bindings': bindings,
  'lib/actions': actions,
  'lib/components': components,
  'lib/screen': screen,
  'lib/navigation': navigation,
  'lib/shell': navigation,
  libraries: [...definition, 'lib/platform/view'],
  app: [...definition, 'libraries/manifests.ts', 'libraries/icons.ts', 'libraries/tokens.ts', 'images'],
  server: [...definition, 'app'],
  // What watches over the product, and is no part of it.
  tools: product,
  gallery: [...product, 'tools'],
  bench: [...product, 'tools'],
  phone: [...product, 'tools', 'app.json'],
  journeys: [...product, 'tools', 'gallery'],
  scripts: [...product, 'tools', 'gallery'],
};
const withoutReact = ['lib/definition', 'lib/data', 'lib/bindings', 'lib/actions', 'app', 'server'];

const isIn = (file: string, folder: string) => file === folder || file.startsWith(`${folder}/`);
const files = globSync('{lib,libraries,app,server,tools,gallery,bench,phone,journeys,scripts}/**/*.{ts,tsx}').filter(
  file => !/\.test\.|\/test\/|testClient/.test(file),
);

/** The imports that break a rule, apart from those that `but` matches. */
function findImports(isWrong: (name: string, file: string) => boolean, but: string | RegExp = ''): readonly string[] {
  return files.flatMap(file => {
    const imports = readFileSync(file, 'utf8')
      .replace(but, '')
      .matchAll(/(?:from|import|require)\s*\(?\s*'([^']+)'/g);
    return [...imports].flatMap(([, name]) => (isWrong(name!, file) ? `${file} → ${name}` : []));
  });
}

test('imports point one way', () => {
  const isWrong = (name: string, file: string) => {
    const folder = Object.keys(may).find(one => isIn(file, one))!;
    if (!name.startsWith('.')) return withoutReact.includes(folder) && /^(react|expo)/.test(name);
    const target = join(dirname(file), name);
    return ![folder, ...may[folder]!].some(allowed => isIn(target, allowed));
  };
  expect(findImports(isWrong)).toEqual([]);
});

test('a module with a sibling for browsers is named without its ending', () => {
  const siblings = globSync('{lib,libraries}/**/*.web.{ts,tsx}').map(file => file.replace(/\.web\.tsx?$/, ''));
  const isWrong = (name: string, file: string) => /\.tsx?$/.test(name) && siblings.includes(join(dirname(file), name).replace(/\.tsx?$/, ''));
  // A type is gone before anything is bundled.
  expect(findImports(isWrong, /^import type [^;]*;/gm)).toEqual([]);
});
