import type { AppBar } from '../../material-components/src/AppBar/AppBar.tsx';
import { branding } from '../../tokens.ts';
import { pictures, type States, slow } from '../sample.ts';

const back = { icon: 'arrow-back', enabled: true, action: slow };
const add = { icon: 'add', enabled: true, action: slow };

export default {
  'Back and one way on': { editor: true, title: { text: 'All Classes', align: 'center' }, leftIcon: back, rightIcon2: add },
  'Words of the app, in letters that fit': {
    editor: true,
    title: { text: 'Event Announcements & Pre-Show Notes', shrinks: true, align: 'center' },
    leftIcon: back,
    rightIcon2: add,
  },
  'Light, with a name that is too long': {
    editor: true,
    title: {
      text: 'Contemporary Teens and the Apprentices of the Winter Company\n',
      align: 'center',
      styles: { text: { color: branding.primaryDark, fontWeight: '500' } },
    },
    leftIcon: { ...back, icon: 'close' },
    rightIcon1: { icon: 'info-outline', enabled: true },
    rightIcon2: add,
    backgroundColor: branding.background,
    color: branding.primaryDark,
    shadow: false,
    bottomBorder: true,
    borderColor: branding.primaryDark,
  },
  'A title at the left, and a toggle': {
    editor: true,
    title: { text: 'Favourites' },
    rightIcon2: { enabled: true, iconType: 'toggle', activeIcon: 'favorite', inactiveIcon: 'favorite-border', activeColor: '#fff', inactiveColor: '#fff' },
  },
  'A logo': { editor: true, title: { titleType: 'logo', align: 'center', logoImage: pictures.gold, logoSize: 80 }, leftIcon: back },
  'Seen through': {
    editor: true,
    barType: 'translucent',
    translucentColor: branding.background,
    color: branding.primaryDark,
    title: { text: 'Backstage', align: 'center' },
    leftIcon: back,
  },
  'Over a picture': {
    editor: true,
    barType: 'backgroundImage',
    backgroundImage: pictures.event,
    title: { text: 'The Snow Queen' },
    leftIcon: back,
    rightIcon2: add,
  },
} satisfies States<typeof AppBar>;
