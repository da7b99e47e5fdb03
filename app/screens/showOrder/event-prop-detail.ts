import { back } from '../../builders/actions.ts';
import { appBar, close } from '../../builders/bars.ts';
import { editForm } from '../../builders/form.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';

const prop = given('Props');

export default screen('eventPropDetailAdd', () => ({
  statusBar: 'hidden',
  top: appBar('Prop Details', close),
  body: editForm(prop, { fields: ['AdditionalDetails'], hidden: { Studio: user.Studio, Dance: prop.Dance }, submit: ['UPDATE PROPS', back] }),
}));
