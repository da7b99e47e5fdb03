import type { AvatarList } from '../../material-components/src/AvatarList/AvatarList.tsx';
import { fabrics, person, type States, slow } from '../sample.ts';

export default { Cast: { items: fabrics.map((image, id) => ({ id, image, text: person(id), onPress: slow })) } } satisfies States<typeof AvatarList>;
