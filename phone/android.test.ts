import { testOn } from './journeys.ts';

testOn('android');
