import { all, bind, list, onRoute } from '../../tools/define.ts';
import { type Components, fillable, object } from '../object.ts';
import { form } from './forms.ts';
import { table } from './lists.ts';
import { placeholder, video } from './media.ts';

const late = 'Late';
const refused = 'Refused';
const select = (tableId: string) => object('select', { ...fillable, placeholder: 'Choose', select: bind(all(tableId), { options: { labelField: 'name' } }) });
const broken = (more?: object) => object('libraryComponent', { libraryName: 'gallery', componentName: 'Broken' }, more);

/** What shows while the server is late, and when something can't be had. */
export const trouble: Components = {
  Select: { [late]: select('late'), [refused]: select('lost') },
  Form: { [late]: form('late form', onRoute('late'), 'late', []), [refused]: form('lost form', onRoute('lost'), 'lost', []) },
  List: { [late]: list('late list', all('late'), []), [refused]: list('lost list', all('lost'), []) },
  Table: { [late]: table('late table', 'late'), [refused]: table('lost table', 'lost') },
  Video: {
    "Can't be played": video({ videoAutoPlay: true, videoURL: 'gone.mp4' }),
    'Has a picture for that': video({ videoAutoPlay: true, videoURL: 'gone.mp4', videoBinding: placeholder }),
  },
  'Library component': { Fails: broken({ libraryComponentManifest: { props: [] } }), 'Unknown to the definition': broken() },
};
