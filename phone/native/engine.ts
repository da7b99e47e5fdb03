import { inspect } from 'node:util';
import vm from 'node:vm';

/** A script engine like that of the phones: it has less in it than Node's. */
export class Engine {
  readonly globals: any;
  /** All errors and warnings, thrown or logged. */
  readonly complaints: string[] = [];
  readonly #timers = new Map<number, NodeJS.Timeout>();

  constructor(missing: string) {
    const nothing = () => {};
    const silent = ['log', 'info', 'debug', 'trace', 'group', 'groupEnd', 'groupCollapsed', 'table', 'assert', 'time', 'timeEnd'];
    const start =
      (make: typeof setTimeout) =>
      (run: (...given: unknown[]) => void, ms?: number, ...given: unknown[]) =>
        this.#keep(make(() => this.guard('a timer', () => run(...given)), ms));
    this.globals = vm.createContext({
      console: { ...Object.fromEntries(silent.map(name => [name, nothing])), warn: this.complain, error: this.complain },
      setTimeout: start(setTimeout),
      setInterval: start(setInterval as typeof setTimeout),
      clearTimeout: this.#clear,
      clearInterval: this.#clear,
      requestAnimationFrame: (run: (now: number) => void) => this.after(16, () => run(performance.now())),
      cancelAnimationFrame: this.#clear,
      nativePerformanceNow: () => performance.now(),
      nativeLoggingHook: nothing,
      process: { env: {} },
      atob,
      btoa,
      TextEncoder,
      TextDecoder,
      RN$Bridgeless: true,
      __nativeComponentRegistry__hasComponent: () => true,
      HermesInternal: {
        getRuntimeProperties: () => ({ 'OSS Release Version': 'for RN', Build: 'Release', 'Bytecode Version': 98 }),
        hasPromise: () => true,
        useEngineQueue: () => true,
        enablePromiseRejectionTracker: nothing,
      },
    });
    this.run(`globalThis.global = globalThis; ${missing}`);
  }

  run = (script: string | vm.Script) => (typeof script === 'string' ? vm.runInContext(script, this.globals) : script.runInContext(this.globals));
  after = (ms: number, run: () => void) => this.#keep(setTimeout(() => this.guard('a timer', run), ms));
  /** What goes wrong in the app doesn't reach whoever called it. */
  guard(where: string, run: () => void) {
    try {
      run();
    } catch (error) {
      this.complain(`Uncaught in ${where}:`, error);
    }
  }
  complain = (...parts: unknown[]) =>
    void this.complaints.push(parts.map(part => (typeof part === 'string' ? part : ((part as Error)?.stack ?? inspect(part)))).join(' '));
  stop() {
    for (const id of this.#timers.keys()) this.#clear(id);
  }

  #keep(timer: NodeJS.Timeout) {
    const id = timer[Symbol.toPrimitive]();
    this.#timers.set(id, timer);
    return id;
  }
  #clear = (id: number) => {
    clearTimeout(this.#timers.get(id));
    this.#timers.delete(id);
  };
}

const lacks = (owner: string, names: string) => `for (const name of '${names}'.split(' ')) delete ${owner}[name];`;
const missing = [
  lacks('Intl', 'PluralRules DisplayNames ListFormat RelativeTimeFormat Locale Segmenter DurationFormat supportedValuesOf'),
  lacks('globalThis', 'Iterator WebAssembly SharedArrayBuffer'),
  lacks('Set.prototype', 'union intersection difference symmetricDifference isSubsetOf isSupersetOf isDisjointFrom'),
  lacks('Object', 'groupBy'),
  lacks('Map', 'groupBy'),
  lacks('Promise', 'withResolvers try'),
  lacks('Array', 'fromAsync'),
  lacks('Array.prototype', 'toSorted toReversed toSpliced with findLast findLastIndex'),
  lacks('String.prototype', 'isWellFormed toWellFormed'),
].join('\n');

/** What Node has and the engine of either system hasn't. */
export const missingOn = { android: missing, ios: `${missing} ${lacks('Intl.NumberFormat.prototype', 'formatToParts')}` };
