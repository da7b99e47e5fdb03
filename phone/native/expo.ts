import vm from 'node:vm';
import type { Parts } from './parts.ts';

/** A picture of one point, as the phones' pickers hand it over. */
const jpeg =
  '/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDAP//////////////////////////////////////////////////////////////////////////////////////wAALCAABAAEBAREA/8QAFAABAAAAAAAAAAAAAAAAAAAACf/EABQQAQAAAAAAAAAAAAAAAAAAAAD/2gAIAQEAAD8AVN//2Q==';

const granted = async () => ({ granted: true, status: 'granted', canAskAgain: true });

/** Expo's modules, as a phone has them that works and permits everything. */
export function installExpo(parts: Parts) {
  const { engine, device, manifest, calls, secrets } = parts;
  engine.run(classes);
  const { expo } = engine.globals;
  const pick = (asset: object) => async () => ({ canceled: false, assets: [asset] });

  const modules: { readonly [name: string]: object } = {
    ExponentConstants: { executionEnvironment: 'bare', manifest, statusBarHeight: device.top, systemFonts: [], sessionId: '1' },
    ExpoLocalization: {
      getLocales: () => [
        { languageTag: 'en-US', languageCode: 'en', regionCode: 'US', textDirection: 'ltr', decimalSeparator: '.', digitGroupingSeparator: ',' },
      ],
      getCalendars: () => [{ calendar: 'gregory', timeZone: 'America/Chicago', uses24hourClock: false, firstWeekday: 1 }],
    },
    ExpoDevice: { brand: '', modelId: '', modelName: 'A phone', isDevice: true, totalMemory: 4e9, platformApiLevel: 35 },
    ExpoFontLoader: { getLoadedFonts: () => [], loadAsync: async () => {} },
    ExpoAsset: { downloadAsync: async (uri: string) => uri },
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => secrets.get(key) ?? null,
      setValueWithKeyAsync: async (value: string, key: string) => void secrets.set(key, value),
      deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
    },
    ExpoFetchModule: createFetch(parts),
    ExpoObserve: { getIntegrations: () => [] },
    ExpoPushTokenManager: { getDevicePushTokenAsync: async () => 'push' },
    ExpoNotificationPermissionsModule: { requestPermissionsAsync: granted, getPermissionsAsync: granted },
    ExpoNotificationsEmitter: { getLastNotificationResponse: () => null, getLastNotificationResponseAsync: async () => null },
    NotificationsServerRegistrationModule: { getRegistrationInfoAsync: async () => null, setRegistrationInfoAsync: async () => null },
    ExponentImagePicker: {
      launchImageLibraryAsync: pick({ base64: jpeg, width: 1, height: 1, uri: 'file:///cache/1.heic', fileName: 'IMG_0412.heic' }),
      launchCameraAsync: pick({ base64: jpeg, width: 1, height: 1, uri: 'file:///cache/2.jpg' }),
      requestCameraPermissionsAsync: granted,
      getPendingResultAsync: async () => null,
    },
  };
  const absent = ['ExpoUpdates', 'ExpoGo', 'NativeModulesProxy', 'ExpoDomWebViewModule', 'EXDevLauncher'];
  /** Whatever else it is asked for: classes that do nothing, functions that permit everything. */
  const anyModule = (name: string) => {
    const own: { [member: string]: any } = { ...modules[name] };
    return new Proxy(new expo.NativeModule(), {
      get(target, member: string) {
        if (member in own) return own[member];
        if (typeof member !== 'string' || member === 'then' || member in target) {
          const value = target[member];
          return typeof value === 'function' ? value.bind(target) : value;
        }
        if (/^[A-Z]/.test(member)) return (own[member] = engine.run(player));
        return (...given: unknown[]) => {
          calls.push([`${name}.${member}`, given]);
          return granted();
        };
      },
      set: (_, member: string, value) => {
        own[member] = value;
        return true;
      },
    });
  };
  const made: { [name: string]: object } = {};
  expo.modules = new Proxy(made, {
    get: (_, name) => (typeof name !== 'string' || absent.includes(name) ? undefined : (made[name] ??= anyModule(name))),
    has: () => true,
  });
}

/** Requests to a real server. */
function createFetch({ engine, calls, requests }: Parts) {
  const { SharedObject } = engine.globals.expo;
  class NativeResponse extends SharedObject {
    got = { headers: [] as [string, string][], status: -1, url: '', text: '' };
    statusText = '';
    redirected = false;
    get _rawHeaders() {
      return this.got.headers;
    }
    get status() {
      return this.got.status;
    }
    get url() {
      return this.got.url;
    }
    text = async () => this.got.text;
    arrayBuffer = async () => new TextEncoder().encode(this.got.text).buffer;
    startStreaming = async () => new TextEncoder().encode(this.got.text);
    cancelStreaming() {}
  }
  class NativeRequest extends SharedObject {
    readonly aborter = new AbortController();
    constructor(response: NativeResponse) {
      super();
      this.response = response;
    }
    async start(url: string, { method, headers }: { method: string; headers: [string, string][] }, body?: Uint8Array) {
      requests.add(this);
      try {
        // On the same machine, to pack replies costs more than it saves.
        const unpacked = [...headers, ['Accept-Encoding', 'identity']] as [string, string][];
        const reply = await fetch(url, { method, headers: unpacked, body: body && Buffer.from(body), signal: this.aborter.signal });
        this.response.got = { status: reply.status, headers: [...reply.headers], url: reply.url, text: await reply.text() };
        calls.push(['fetch', [method, url, reply.status]]);
      } finally {
        requests.delete(this);
      }
    }
    cancel() {
      this.aborter.abort();
    }
  }
  return { NativeRequest, NativeResponse };
}

/** What the views of Expo's packages can be told. */
const attributes = [
  'source placeholder contentFit contentPosition placeholderContentFit transition blurRadius cachePolicy priority recyclingKey tintColor',
  'accessible accessibilityLabel colors locations startPoint endPoint tint intensity player nativeControls barcodeScannerSettings barcodeScannerEnabled',
  'flashMode facing mode borderRadii dynamicRangeLimit width height backgroundColor position top left right bottom flex borderRadius aspectRatio',
  'pointerEvents opacity marginTop overflow maxWidth paddingTop justifyContent alignSelf',
].join(' ');

/** They belong to the app's side: it makes its own classes of them. */
const classes = `
  class EventEmitter {
    #listeners = {};
    addListener(name, hear) { (this.#listeners[name] ??= new Set()).add(hear); return { remove: () => this.#listeners[name].delete(hear) }; }
    removeListener(name, hear) { this.#listeners[name]?.delete(hear); }
    removeAllListeners(name) { delete this.#listeners[name]; }
    emit(name, ...values) { for (const hear of [...(this.#listeners[name] ?? [])]) hear.apply(this, values); }
    listenerCount(name) { return this.#listeners[name]?.size ?? 0; }
  }
  class SharedObject extends EventEmitter { release() {} }
  class SharedRef extends SharedObject { nativeRefType = 'unknown'; }
  class NativeModule extends EventEmitter {}
  const validAttributes = Object.fromEntries('${attributes}'.split(' ').map(name => [name, true]));
  globalThis.expo = {
    EventEmitter, SharedObject, SharedRef, NativeModule, modules: {}, uuidv4: () => 'u', uuidv5: () => 'u',
    cacheDir: 'file:///cache/', documentsDir: 'file:///documents/', getViewConfig: () => ({ validAttributes, directEventTypes: {} }),
  };`;

const player = new vm.Script(`(class extends expo.SharedObject {
  play() {} pause() {} seekTo() { return Promise.resolve(); } remove() {} replace() {} setPlaybackRate() {} prepareToRecordAsync() {} setActiveForLockScreen() {}
})`);
