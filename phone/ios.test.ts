import { testOn } from './journeys.ts';

testOn('ios');
