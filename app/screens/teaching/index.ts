import type { Screen } from '../../builders/screen.ts';
import attendanceHistory from './attendance/attendance-history.ts';
import attendanceOverview from './attendance/attendance-overview.ts';
import editAttendanceRecord from './attendance/edit-attendance-record.ts';
import studentAttendanceHistory from './attendance/student-attendance-history.ts';
import takeAttendance from './attendance/take-attendance.ts';
import metaPerformance from './metaPerformance/meta-performance.ts';
import metaPerformanceCriteria from './metaPerformance/meta-performance-criteria.ts';
import metaPerformanceStudents from './metaPerformance/meta-performance-students.ts';
import { metaPerformanceRecommendation, studentHealthLog } from './metaPerformance/student-health-log.ts';
import { notesOfClasses } from './notes/class-notes.ts';
import editNote from './notes/edit-note.ts';
import { studentNotes } from './notes/student-notes.ts';
import classProgressReports from './reports/class-progress-reports.ts';
import { placementRecommendation } from './reports/placement-recommendation.ts';
import recommendClasses from './reports/recommend-classes.ts';
import { recommendations } from './reports/recommendations.ts';
import { reportForms } from './reports/report-forms.ts';
import { reportViews } from './reports/report-views.ts';
import { studentReports } from './reports/student-reports.ts';

export default [
  // Notes
  ...notesOfClasses,
  editNote,
  ...studentNotes,
  // Attendance
  takeAttendance,
  attendanceHistory,
  editAttendanceRecord,
  attendanceOverview,
  studentAttendanceHistory,
  // Progress reports
  classProgressReports,
  ...reportForms,
  placementRecommendation,
  ...reportViews,
  ...studentReports,
  recommendClasses,
  ...recommendations,
  // Meta Performance
  metaPerformance,
  metaPerformanceStudents,
  studentHealthLog,
  metaPerformanceRecommendation,
  metaPerformanceCriteria,
] satisfies readonly Screen[];
