import { open, update } from '../../builders/actions.ts';
import { appBar } from '../../builders/bars.ts';
import { input } from '../../builders/inputs.ts';
import { button } from '../../builders/library.ts';
import { list } from '../../builders/lists.ts';
import { column, label, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { typed, user } from '../../builders/sources.ts';
import { accountTabs } from './account-tabs.ts';

const code = typed('studio-code');

export default screen('companyStudio', () => ({
  top: appBar('Company/Studi0'),
  body: [
    label('Company/Studio Code', { fontWeight: '500' }),
    input('studio-code', { placeholder: 'Enter company/studio code...', placeholderColor: '#a9a9a9', borderColor: '#BDBDBD', borderWidth: 1, borderRadius: 4 }),
    label('Once you enter the correct code a "submit" button will appear.', { fontSize: 12, color: 'rgba(158, 158, 158, 1)' }),
    when(
      code.hasValue,
      list('Studios', {
        where: studio => [studio.OrganizationCode.is(code)],
        by: studio => studio.Name,
        paged: true,
        each: studio =>
          column(
            { gap: 16 },
            label(['Welcome to\u00a0', studio.Name, '!'], { fontWeight: '500' }),
            button('Submit', [update(user, { Studio: studio, CompanyCode: [studio.OrganizationCode] }), open('homeRouting')], { borderRadius: 18 }),
          ),
      }),
    ),
  ],
  bottom: accountTabs,
}));
