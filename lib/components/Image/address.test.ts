import { expect, test } from 'vitest';
import type { Context } from '../../bindings/context.ts';
import { getAddress } from './address.ts';

const services = { getAssetURL: (name: string) => `assets/${name}`, getImageUploadsBaseURL: () => 'http://studio/uploads' };
const context = { services, route: { key: 'r', params: { photo: 'ann.jpg', empty: '', far: 'http://elsewhere/a.png' } } } as unknown as Context;
const param = (paramId: string) => ({ type: 'binding', source: { type: 'param', paramId } });
const dynamic = (paramId: string, options?: object) => ({ imageType: 'dynamic', imageBinding: { type: 'imageBinding', binding: param(paramId), options } });
const placeholder = { placeholderImageEnabled: true, placeholderImage: 'curtain.png' };
const uploaded = 'http://studio/uploads/ann.jpg?orient';

test.each<[string, object, string | undefined, number?, object?, string?]>([
  ["a record's picture", dynamic('photo', placeholder), uploaded],
  ['one that lies elsewhere, over a safe connection', dynamic('far'), 'https://elsewhere/a.png'],
  ['a placeholder for no picture', dynamic('empty', placeholder), 'assets/curtain.png'],
  ['nothing for no picture', dynamic('empty'), undefined],
  ['what was drawn for it', { ...dynamic('empty', {}), filename1x: 'one.png' }, 'assets/one.png'],
  ['an address as it is written', { imageType: 'url', imageURL: 'http://elsewhere/a.png' }, 'http://elsewhere/a.png'],
  ['an address with a value in it', { imageType: 'url', imageURL: ['http://elsewhere/', param('photo')] }, 'https://elsewhere/ann.jpg'],
  ['rather too many pixels', { imageType: 'uploaded', filename1x: 'one.png', filename3x: 'three.png' }, 'assets/three.png', 2],
  ['too few, where there are no more', { filename1x: 'one.png', filename2x: { url: 'two.png' } }, 'assets/two.png', 3],
  ['the one that is named by an id', {}, 'assets/logo@2x.png', 2, undefined, 'logo'],
  ['what a binding of the object says', { filename1x: 'one.png' }, uploaded, 1, { bindingType: 'setImage', source: param('photo') }],
  [
    'its own, if the binding says nothing',
    { filename1x: 'one.png' },
    'assets/one.png',
    1,
    { bindingType: 'setImage', source: param('empty'), includeDefault: true },
  ],
  ['nothing, if it may not', { filename1x: 'one.png' }, undefined, 1, { bindingType: 'setImage', source: param('empty') }],
])('an image shows %s', (_, attributes, expected, scale = 1, dataBinding = undefined, imageId = undefined) => {
  expect(getAddress({ id: 'image', type: 'image', attributes, dataBinding: dataBinding as never, imageId }, context, scale)).toBe(expected);
});
