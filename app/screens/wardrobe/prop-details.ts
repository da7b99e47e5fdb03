import { back, open, update } from '../../builders/actions.ts';
import { appBar, close, lightBar } from '../../builders/bars.ts';
import { editForm } from '../../builders/form.ts';
import { button, icon, outlined, plain } from '../../builders/library.ts';
import { captioned, info } from '../../builders/notes.ts';
import { caption, column, heading, headline, label, pressable, row, sideBySide, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const prop = given('Props');
const { AdditionalDetails: details, BackstageLocation: side } = prop;
const editDetails = open('dancePropDetailAdd');

/** Filled while the prop waits there. */
function waitsAt(BackstageLocation: 'L' | 'R', text: string) {
  const choose = update(prop, { BackstageLocation });
  return [when(side.is(BackstageLocation), button(text, choose)), when(side.isNot(BackstageLocation), outlined(text, choose))];
}

const view = (key: ScreenKey) =>
  screen(key, () => ({
    top: appBar('Prop Details', close, undefined, lightBar),
    body: [
      headline(prop.Title),
      captioned('Quantity', prop.Quantity.grouped),
      captioned('Dance', prop.Dance.NameOfDance),
      when(details.isEmpty, outlined('Add details', editDetails)),
      when(details.hasValue, pressable(editDetails, {}, row({}, column({ flex: 1 }, caption('Details'), label(details)), icon('edit')))),
      heading('Where it waits'),
      // What comes and goes stands below: the buttons would move, and a second touch would take the side back.
      sideBySide(...waitsAt('L', 'Stage left'), ...waitsAt('R', 'Stage right')),
      when(side.isEmpty, info('Say on which side of the stage the crew finds it.')),
      when(side.hasValue, plain('No side', update(prop, { BackstageLocation: null }))),
    ],
  }));

/** The second one follows the correction of a prop. */
export const propDetailsViews = [view('propDetailsView'), view('propDetailsView2')];

export const dancePropDetailAdd = screen('dancePropDetailAdd', () => ({
  statusBar: 'hidden',
  top: appBar('Prop Comment', close, undefined, lightBar),
  body: [
    headline(prop.Title),
    editForm(prop, { fields: ['AdditionalDetails'], hidden: { Studio: user.Studio, Dance: prop.Dance }, submit: ['UPDATE PROPS', back] }),
  ],
}));
