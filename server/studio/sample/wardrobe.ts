import type { Draft } from './draft.ts';

/** What waits in the closet, and what the studio lends to its largest dance. */
export function addWardrobe(draft: Draft, Studio: number, Dance: number) {
  const costumes = [
    { Description: 'Spare leotards, black', Shoes: 'Bare feet', Photo: 'black.jpg', NumberOfCostumes: 14 },
    { Description: 'Wool shawls', NumberOfCostumes: 6 },
    { Description: 'Wind cloaks', Shoes: 'Jazz shoes, tan', Hairstyle: 'Loose, brushed back', Photo: 'chiffon.jpg', Dance },
    { Description: 'Crown of the Snow Queen', Accessories: 'Its own box', Photo: 'gold.jpg', StudioCostume: true, Dance },
  ];
  const props = [
    { Title: 'Folding table', Quantity: 2, Comment: 'One leg is short.' },
    { Title: 'Stage curtains, red', Quantity: 4, Comment: 'Never fold them.', Photo: 'velvet.jpg', StudioProps: true },
    { Title: 'Snow sacks', Quantity: 7, AdditionalDetails: 'One for each wind. Refill them in the interval.', Photo: 'tulle.jpg', Dance },
    { Title: 'Sleigh', Quantity: 1, Comment: 'Two people lift it.', StudioProps: true, Dance },
  ];
  for (const costume of costumes) draft.add('Costumes', { ...costume, Studio });
  for (const prop of props) draft.add('Props', { ...prop, Studio });
}
