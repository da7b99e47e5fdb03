import { action } from '../action.ts';
import { staff } from '../rules/who.ts';
import { writePerformers } from '../writePerformers.ts';

export const addPerformerRecords = action('addPerformerRecords', staff, (inputs, desk) => writePerformers(desk, desk.named('Events', inputs.event).id));
