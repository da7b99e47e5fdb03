import type { IconName } from '../../../libraries/icons.ts';
import { open } from '../../builders/actions.ts';
import { appBar, tabBar } from '../../builders/bars.ts';
import { icon } from '../../builders/library.ts';
import { centred, column, orElse, picture, pressable, section } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

type Button = readonly [text: string, icon: IconName, to: ScreenKey];
const band = (...buttons: Button[]) =>
  section(
    { backgroundColor: '@text', borderColor: '@text', borderWidth: 1 },
    { flexDirection: 'row', justifyContent: 'center', marginHorizontal: -16 },
    buttons.map(([text, iconName, to]) =>
      pressable(
        open(to),
        { width: '33%', maxWidth: 200 },
        column(
          { alignItems: 'center', justifyContent: 'center', gap: 4, minHeight: 80 },
          icon(iconName, { iconColor: '@background' }),
          centred(text, { fontSize: 10, fontWeight: '600', color: '@background' }),
        ),
      ),
    ),
  );

export default screen('staffMenu', () => ({
  top: appBar('Staff'),
  layout: { maxWidth: '100%', paddingTop: 76, gap: 0 },
  body: [
    band(['Classes', 'class', 'staffAllClasses'], ['Dances', 'stars', 'staffAllDances']),
    band(['Music', 'queue-music', 'staffMusicList'], ['Costumes', 'whatshot', 'staffCostumes'], ['Props', 'beach-access', 'staffPropCloset']),
    picture(
      orElse(given('Studios').CompanyLogo, 'noStaffLogo'),
      { width: 210, height: 210, marginVertical: 'auto', alignSelf: 'center' },
      { borderRadius: 10 },
    ),
  ],
  bottom: tabBar(
    [
      ['HQ', 'home', open('hqHome')],
      ['Calendar', 'perm-contact-calendar', open('calendar')],
      ['Staff Connect', 'chat', open('staffConversations')],
    ],
    { activeColor: '@background', inactiveColor: '@background', backgroundColor: '@text' },
  ),
}));
