import type { Random } from './random.ts';

const firstNames =
  'Amara Noah Lily Mateo Zoë Oliver Priya Jonah Clara Ezra Mei Lucas Hazel Omar Ivy Theo Nadia Felix Rosa Caleb Aisha Milo Elena Jude Freya Hugo Leila Owen Yara Simon Tessa Kofi Maren Dario Ingrid Rafael Sunniva Elias Paloma Arlo Beatrix Kenji Odette Soren Wren Anika Bram Celeste Dev Esme Finn Greta Hana Isla Jasper Kira Leo Mabel Nico Opal Quinn Ruby Silas Thea Uma Vera Willa Xavier Yusuf Zara'.split(
    ' ',
  );
const lastNames =
  "Abara Bennett Castillo Dvořák Ellison Fontaine Gallagher Hashimoto Iverson Joshi Kowalski Lindqvist Marchetti Nakamura O'Rourke Petrov Quintero Rosenthal Sandoval Takahashi Ueda Vasquez Whitfield Xiong Yilmaz Zimmerman Adeyemi Brandt Cho Duarte Eriksen Farouk Greenwood Hollis Ibrahim Jensen Khan Laurent Mbeki Novak Okafor Park Reyes Schultz Tran Underwood Villanueva Walsh Yang Zapata".split(
    ' ',
  );
/** They stand where a row has to cut or wrap. */
const longNames = [
  ['Maximiliana-Josephine', 'Featherstonehaugh-Montgomery'],
  ['Alexandria Guinevere', 'Konstantinopoulos'],
  ['Christopher-Sebastian', 'van den Heuvel-Abernathy'],
] as const;

export interface Name {
  readonly FirstName: string;
  readonly LastName: string;
}

export const shortName = (random: Random, LastName = random.one(lastNames)): Name => ({ FirstName: random.one(firstNames), LastName });
export const nameOf = (random: Random, lastName?: string): Name => {
  if (!random.chance(0.03)) return shortName(random, lastName);
  const [FirstName, LastName] = random.one(longNames);
  return { FirstName, LastName };
};
/** As the screens join them. */
export const joined = ({ FirstName, LastName }: Name) => `${FirstName}\u00a0${LastName}`;

export const phoneOf = (random: Random) => `(${random.one([312, 630, 773, 847])}) 555-01${String(random.whole(0, 99)).padStart(2, '0')}`;
export const addressOf = ({ FirstName, LastName }: Name, number: number) =>
  `${FirstName}.${LastName}${number}@home.example`
    .normalize('NFD')
    .replace(/[^\w.@-]/g, '')
    .toLowerCase();
