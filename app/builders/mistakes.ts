// Nothing loads this file. The type check holds that each of these mistakes is one.
import { BACK, transitions } from '../../lib/definition/action.ts';
import { Action, adding, open, run, update } from './actions.ts';
import { appBar } from './bars.ts';
import { createForm, editForm } from './form.ts';
import { icon, material } from './library.ts';
import { list, simpleList } from './lists.ts';
import { label, picture, when } from './objects.ts';
import { screen } from './screen.ts';
import { all, given, idsOf, ownStudio, user } from './sources.ts';

const theClass = given('Classes');

export const mistakes = () => [
  // @ts-expect-error No field of this name.
  label(theClass.NameOfClas),
  // @ts-expect-error No screen of this name.
  open('clasOverview'),
  // @ts-expect-error No icon of this name.
  icon('arow-back'),
  // @ts-expect-error No prop of this name.
  material('Button', { txt: 'Save' }),
  // @ts-expect-error No part of a screen has this name.
  screen('classOverview', () => ({ topp: appBar('Class'), body: [] })),
  // @ts-expect-error No part of a row has this name.
  simpleList('Classes', { each: c => ({ titel: c.DayOfClass, title: c.NameOfClassGroup }) }),
  // @ts-expect-error No option of this name.
  new Action('navigate', { target: BACK, transitoin: transitions.PUSH }),
  // @ts-expect-error What is written into a record stands in its "fields".
  new Action('createObject', { ...idsOf('Classes'), field: [] }),
  // @ts-expect-error A custom action takes what it asks for.
  run('linkClassStudents', { class: theClass.ID }),

  // @ts-expect-error A number isn't written in words.
  update(user, { FlowStep: 'two' }),
  // @ts-expect-error Nor compared with them.
  user.FlowStep.is('1'),
  // @ts-expect-error A number is neither true nor false.
  when(user.FlowStep.isTrue, label('Ready')),
  // @ts-expect-error A name is no picture.
  picture(theClass.NameOfClassGroup, {}),
  // @ts-expect-error A picture is no text.
  label(theClass.ClassPicture),

  // @ts-expect-error A class is no studio.
  update(user, { Studio: theClass }),
  // @ts-expect-error A user is no studio, and can't be the same as one.
  all('Students').where(student => [student.Studio.is(user)]),
  // @ts-expect-error Sizes belong to no studio.
  list('CostumeSizes', { where: size => [ownStudio(size)], each: size => label(size.Name) }),
  // @ts-expect-error A class has students, and no other classes.
  update(theClass, { Students: adding(theClass) }),
  // @ts-expect-error A form has the fields of its record.
  editForm(theClass, { fields: ['FirstName'], submit: ['SAVE'] }),
  // @ts-expect-error What a form writes unseen are fields of its record too.
  createForm('Classes', { fields: [], hidden: { Studios: user.Studio }, submit: ['SAVE'] }),
];
