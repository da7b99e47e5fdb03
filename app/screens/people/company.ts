import { open } from '../../builders/actions.ts';
import { appBar } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { button, icon } from '../../builders/library.ts';
import { list } from '../../builders/lists.ts';
import { captioned } from '../../builders/notes.ts';
import { column, label, picture, row } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';

const own = user.Studio;

export default screen('company', () => ({
  top: appBar('Company', ['arrow-back', open('hqHome')]),
  body: [
    list('Studios', {
      where: studio => [studio.OrganizationCode.is(own.OrganizationCode)],
      by: studio => studio.Name,
      paged: true,
      each: studio =>
        column(
          { gap: 16 },
          picture(own.CompanyLogo, { width: '100%', height: 160 }, { imageResize: 'contain' }),
          row({}, label(studio.Name, { fontFamily: '@heading', fontSize: 22, fontWeight: '600' }, { flex: 1 }), icon('edit', { onPress: open('editStudio') })),
          captioned('Organization Code', user.CompanyCode),
          captioned('Contact', own.Email),
          row(
            {},
            column({ flex: 1 }, captioned('Phone', studio.FormattedPhoneNumber)),
            icon('mode-edit', { iconColor: colors.edge, label: 'Company Code Check', onPress: open('companyCodeCheck') }),
          ),
          captioned('Location', own.Address),
          captioned('Website', studio.Website),
        ),
    }),
    button('SEt UP studio', open('studioSetup')),
  ],
}));
