import { type Actions, logout, open } from '../../builders/actions.ts';
import { tabBar } from '../../builders/bars.ts';
import type { Color } from '../../builders/colors.ts';
import { panel, tabs } from '../../builders/hub.ts';
import { list } from '../../builders/lists.ts';
import { info } from '../../builders/notes.ts';
import { asset, caption, centred, column, label, orElse, picture, pressable, round, row, section, when } from '../../builders/objects.ts';
import type { Picture } from '../../builders/pieces.ts';
import { except, only } from '../../builders/roles.ts';
import { screen } from '../../builders/screen.ts';
import { all, computed, type List, now, ownStudio, type Phrase, startOfDay, user } from '../../builders/sources.ts';

const { Studio } = user;
const card = {
  backgroundColor: '@background',
  borderColor: '@background',
  borderWidth: 2,
  borderRadius: 10,
  shadow: { y: 2, size: 10, color: 'rgba(43, 26, 38, 0.12)' },
} as const;

const greeting = row(
  { gap: 12, paddingTop: 40 },
  column(
    { flex: 1 },
    label(Studio.Name, { fontSize: 14, fontWeight: '500', color: '#fff', multiline: false }),
    label(['Hello, ', user.FirstName], { fontFamily: '@heading', fontWeight: '600', fontSize: 28, color: '#fff', multiline: false }),
  ),
  round(orElse(Studio.CompanyLogo, 'noLogo'), 56),
);

const onStage = (cover: Picture, name: Phrase, note = 'Next on stage') =>
  section(
    card,
    { overflow: 'hidden' },
    picture(cover, { aspectRatio: 16 / 9 }),
    row(
      { alignItems: 'flex-start', gap: 12, padding: 12 },
      // The seal of the studio, on the edge of the picture.
      section({ backgroundColor: '@background', borderRadius: 27 }, { padding: 3, marginTop: -26 }, round(Studio.CompanyLogo, 48)),
      column({ flex: 1 }, caption(note), label(name, { fontFamily: '@heading', fontWeight: '600', fontSize: 22 })),
    ),
  );
/** In the order in which they end: one that is said to last until 2206 would stand before all others until then. */
const shows = all('Events')
  .where(event => [ownStudio(event), event.EndDateTime.after(startOfDay(-1))])
  .by(event => event.EndDateTime);
/** The device goes by the minute. The server is asked the same all day, so without a connection its last answer still holds. */
const ahead = shows.where(event => [computed('date', event.EndDateTime).after(now)]);
const latest = shows.by(event => event.EndDateTime, 'desc');
const first = (events: List<'Events'>, called: string) =>
  list(events, { called, first: 1, tap: open('eventFinal'), each: one => onStage(orElse(one.CoverPhoto, 'noLogo'), one.NameOfEvent, called) });
/** A show gives way to the next one when it ends. The last one stays for another day. */
const nextEvent = [
  first(ahead, 'Next on stage'),
  when(ahead.count.is(0), first(latest, 'Last on stage')),
  when(shows.count.is(0), onStage(asset('noLogo'), 'Nothing planned yet')),
];

/** A backstage pass: its colour and the studio's seal tell whom it lets in. */
const pass = (text: string, color: Color, actions: Actions) =>
  pressable(
    actions,
    { flex: 1 },
    section(
      card,
      { overflow: 'hidden' },
      section(
        { backgroundColor: color },
        { height: 20, alignItems: 'center', justifyContent: 'center' },
        section({ backgroundColor: '@background', borderRadius: 3 }, { width: 28, height: 6 }),
      ),
      column({ alignItems: 'center', gap: 8, padding: 12 }, round(Studio.CompanyLogo, 36), centred(text, { fontFamily: '@heading', fontWeight: '600' })),
    ),
  );

const admin = pass('Admin', '@primary', open('adminHome', 'PUSH', Studio));
/** Parents look around where the staff works. */
const staff = (text: string) => pass(text, '@secondary', open('staffMenu', 'PUSH', Studio));

export default screen('hqHome', () => ({
  layout: { maxWidth: '100%' },
  body: [
    picture(asset('curtain'), { position: 'absolute', top: -60, left: 0, right: 0, height: 250 }),
    column(
      { width: '100%', maxWidth: 928, alignSelf: 'center', gap: 16 },
      greeting,
      row(
        { flexWrap: 'wrap', alignItems: 'flex-start', gap: 16 },
        column({ flexGrow: 6, flexShrink: 1, flexBasis: 340 }, nextEvent),
        column(
          { flexGrow: 5, flexShrink: 1, flexBasis: 320, gap: 16 },
          row(
            {},
            only('team', staff('Staff')),
            except('team', staff('Classes & dances')),
            when(user.IsAdmin.isTrue, admin),
            when(user.IsOwner.isTrue, when(user.IsAdmin.isFalse, admin)),
            when(user.IsOwner.isTrue, pass('Season', '@text', open('newSeasonDirections', 'MODAL'))),
          ),
          when(user.ShowInfoHints.isTrue, info('Tap a pass to go to its part of the studio.')),
          panel(
            'Around the studio',
            ['Events', 'theaters', 'events'],
            ['Event videos', 'videocam', 'allEventVideos'],
            ['All dances', 'stars', 'adminAllDances', { role: 'admins' }],
            ['Our studio', 'home-work', 'studioBanner'],
            ['Company', 'storefront', open('company', 'PUSH', Studio), { role: 'admins' }],
            ['Links', 'link', 'linksDisplayed'],
            ['Recommendations', 'recommend', 'recommendations1', { role: 'staff', when: user.Students.count.over(0) }],
          ),
          panel(
            'Your account',
            ['Password', 'lock-outline', 'profilePassword'],
            ['Phone number', 'phone', 'myPhoneNumber'],
            ['Help', 'help', 'faq'],
            ['Logout', 'exit-to-app', [logout, open('goodbye')]],
            ['Delete account', 'delete-forever', 'profileDeleteAccount'],
          ),
        ),
      ),
    ),
  ],
  bottom: tabBar([
    ['HQ', 'home'],
    ...tabs(['Calendar', 'perm-contact-calendar', 'calendar'], ['Messages', 'chat', 'myConversations'], ['Profile', 'account-circle', 'profileEdit']),
  ]),
}));
