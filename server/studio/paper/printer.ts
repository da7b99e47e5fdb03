import { parentPort } from 'node:worker_threads';
import { drawPaper } from './drawPaper.ts';

parentPort!.on('message', paper => parentPort!.postMessage(drawPaper(paper)));
