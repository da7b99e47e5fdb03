import { label, when } from '../../../builders/objects.ts';
import type { RecordOf } from '../../../builders/sources.ts';

const look = { fontSize: 14, fontWeight: '500' } as const;

/** Whether somebody was there, in a word. */
export const presence = ({ Present }: RecordOf<'AttendanceRecords'>) => [
  when(Present.isTrue, label('Present', look)),
  when(Present.isFalse, label('Absent', { ...look, color: '#d52626' })),
];
