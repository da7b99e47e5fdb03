import type { TabNavigator } from '../../material-components/src/TabNavigator/TabNavigator.tsx';
import { branding } from '../../tokens.ts';
import { type States, slow } from '../sample.ts';

const tab = (label: string, icon: string, enabled = true) => ({ label, icon, enabled, action: slow });

export default {
  'Two of five tabs': {
    editor: true,
    activeTab: 'tab0',
    tab0: tab('Classes Calendar', 'calendar-today'),
    tab1: tab('Delete All', 'delete-forever'),
    tab2: tab('Team', 'people', false),
  },
  'Dark, with as many as there can be': {
    editor: true,
    activeTab: 'tab2',
    activeColor: branding.background,
    inactiveColor: '#bbb',
    backgroundColor: branding.text,
    tab0: tab('HQ', 'home'),
    tab1: tab('Calendar', 'perm-contact-calendar'),
    tab2: tab('Staff Connect', 'chat'),
    tab3: tab('Profile', 'account-circle'),
    tab4: tab('More', 'more-horiz'),
  },
} satisfies States<typeof TabNavigator>;
