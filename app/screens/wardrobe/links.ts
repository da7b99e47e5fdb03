import { back, open, openLink, remove } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { createForm, editForm, required } from '../../builders/form.ts';
import { danger } from '../../builders/library.ts';
import { simpleList } from '../../builders/lists.ts';
import { row } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, ownStudio, user } from '../../builders/sources.ts';

const link = given('Links');
const options = { fields: [['Name', required], ['URL', required], 'LinkIcon'], hidden: { Studio: user.Studio } } as const;
const empty = 'No Links at this time.';

/** Where admins keep them. */
export const links = screen('links', () => ({
  top: appBar('Links', arrowBack, ['add', open('addLink')]),
  body: simpleList('Links', {
    where: link => [ownStudio(link)],
    by: link => link.Name,
    paged: true,
    finds: 'Search...',
    each: link => ({ title: link.Name, picture: link.LinkIcon, right: { icon: 'settings', onPress: open('editLink') } }),
    empty,
  }),
}));

export const addLink = screen('addLink', () => ({
  top: appBar('Add Link', arrowBack),
  body: createForm('Links', { ...options, submit: ['CREATE LINK', back] }),
}));

export const editLink = screen('editLink', () => ({
  statusBar: 'dark',
  top: appBar('Edit Link', arrowBack),
  body: [editForm(link, { ...options, submit: ['UPDATE LINK'] }), row({ justifyContent: 'center' }, danger('Delete Link', [remove(link), back]))],
}));

/** Where everybody opens them. */
export const linksDisplayed = screen('linksDisplayed', () => ({
  top: appBar('Links', ['arrow-back', open('hqHome')]),
  body: simpleList(user.Studio.Links, {
    by: link => link.Name,
    paged: true,
    each: link => ({ title: link.Name, left: { type: 'image', image: link.LinkIcon }, tap: openLink(link.URL) }),
    empty,
  }),
}));
