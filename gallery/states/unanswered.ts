import { all, bind, inRow } from '../../journeys/define.ts';
import { type Components, fillable, object } from '../object.ts';
import { form, list, table } from './records.ts';

const select = (tableId: string) => object('select', { ...fillable, placeholder: 'Choose', select: bind(all(tableId), { options: { labelField: 'name' } }) });
const formOf = (tableId: string) => form(`${tableId} form`, { ...inRow(tableId, ''), selector: { type: 'ROUTE_PARAM_SELECTOR' } }, tableId, []);

/** What shows while the server is late, and when it has refused. */
export const unanswered: Components = {
  'List without an answer': { Late: list('late list', all('late'), []), Refused: list('lost list', all('lost'), []) },
  'Table without an answer': { Late: table('late table', 'late'), Refused: table('lost table', 'lost') },
  'Form without an answer': { Late: formOf('late'), Refused: formOf('lost') },
  'Select without an answer': { Late: select('late'), Refused: select('lost') },
};
