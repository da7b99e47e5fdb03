import { writeFileSync } from 'node:fs';
import { join } from 'node:path';

const skins = ['#F6D3BD', '#E8B48F', '#C98B62', '#9C6440', '#6E432A'];
const hairs = ['#2B1B17', '#5A3825', '#8C5A2E', '#D9A441', '#B5482F', '#6B6470'];
const clothes = ['#A8325E', '#2F6F6A', '#3A5BA0', '#8A4FA0', '#C8703F', '#37333D'];
const walls = ['#F4E3BF', '#DCEBE6', '#E6E1F2', '#F7DCD7', '#DDE7F3'];
/** Behind the head and in front of it: a dancer's bun, long, short and curly hair. */
const styles = [
  ['<circle cx="120" cy="38" r="22"/>', '<path d="M70 100a50 52 0 0 1 100 0c-12-26-30-34-50-34s-38 8-50 34z"/>'],
  ['<path d="M62 96a58 60 0 0 1 116 0v86H62z"/>', '<path d="M70 104c4-44 34-54 52-54 26 0 46 18 48 54-20-6-44-16-58-34-8 18-24 28-42 34z"/>'],
  ['', '<path d="M73 108c-9-46 18-66 47-66s56 20 47 66c-3-16-8-26-16-34-20 7-42 7-62 0-8 8-13 18-16 34z"/>'],
  [
    '<circle cx="76" cy="84" r="26"/><circle cx="164" cy="84" r="26"/><circle cx="120" cy="58" r="40"/>',
    '<path d="M73 98c-3-38 22-52 47-52s50 14 47 52c-16-22-78-22-94 0z"/>',
  ],
] as const;

const at = <T>(list: readonly T[], index: number) => list[index % list.length]!;
const portrait = (n: number) => {
  const [skin, hair, cloth, wall, [back, front]] = [at(skins, n * 3), at(hairs, n * 5 + 1), at(clothes, n), at(walls, n * 2), at(styles, n)];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="240" height="240"><rect width="240" height="240" fill="${wall}"/>
<g fill="${hair}">${back}</g><path d="M20 240c4-50 44-66 100-66s96 16 100 66z" fill="${cloth}"/><path d="M100 140h40v38a20 14 0 0 1-40 0z" fill="${skin}"/>
<path d="M100 150c12 12 28 12 40 0v12c-12 10-28 10-40 0z" opacity=".14"/><ellipse cx="120" cy="106" rx="45" ry="52" fill="${skin}"/><g fill="${hair}">${front}</g>
<path d="M104 128q16 13 32 0" fill="none" stroke="#7a2e35" stroke-width="4" stroke-linecap="round"/><circle cx="103" cy="106" r="4" fill="#2b1b17"/><circle cx="137" cy="106" r="4" fill="#2b1b17"/></svg>`;
};

/** Draws faces into a folder and gives their names. */
export const drawPortraits = (folder: string, count = 20): readonly string[] =>
  Array.from({ length: count }, (_, n) => {
    writeFileSync(join(folder, `person-${n}.svg`), portrait(n));
    return `person-${n}.svg`;
  });
