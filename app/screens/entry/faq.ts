import { open, openLink } from '../../builders/actions.ts';
import { appBar } from '../../builders/bars.ts';
import { icon } from '../../builders/library.ts';
import { asset, divider, label, picture, pressable, row, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';

const bold = (text: string) => label(text, { fontSize: 18, fontWeight: '700', color: '@primaryDark' });

export default screen('faq', () => ({
  top: appBar('Contact Us', ['arrow-back', open('homeRouting', 'SLIDE_RIGHT')]),
  body: [
    picture(asset('sign'), { height: 251 }, { imageResize: 'contain' }),
    when(
      user.ShowInfoHints.isTrue,
      pressable(
        openLink('www.tarnell-backstage.example/faq'),
        {},
        row(
          { minHeight: 44 },
          label('FAQ', { fontSize: 18, fontWeight: '500', color: '@primary' }, { flex: 1 }),
          icon('chevron-right', { iconColor: '#666666' }),
        ),
        divider,
      ),
    ),
    label('Please contact us if you need assistance!', { fontSize: 18, fontWeight: '700' }),
    bold('Customer Service'),
    label('(555) 010-0142', { selectable: true }),
    bold('Email'),
    label('help@tarnell-backstage.example', { fontSize: 14, selectable: true }),
  ],
}));
