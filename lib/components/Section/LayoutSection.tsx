import { useMemo } from 'react';
import { type ObjectDefinition, objectTypes } from '../../definition/screen.ts';
import { Objects, type ObjectType } from '../objects.tsx';

/** A section that only holds others: without a background it has no border and no shadow either, and a picture may lie behind it. */
export const layoutSection: ObjectType = {
  Draw: function LayoutSection({ object }) {
    return <Objects objects={useMemo(() => [asDrawn(object)], [object])} />;
  },
};

function asDrawn(object: ObjectDefinition): ObjectDefinition {
  const { purpose, ...attributes } = object.attributes ?? {};
  const { backgroundStyle, shadow } = attributes;
  if (backgroundStyle === 'image') return { ...object, type: objectTypes.IMAGE, attributes: { ...attributes, backgroundStyle: 'color' } };
  const bare = backgroundStyle === 'none' && { borderStyle: 'none', shadow: { ...shadow, enabled: false } };
  return { ...object, type: objectTypes.SECTION, attributes: { ...attributes, ...bare } };
}
