// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';

interface Utterance {
  text: string;
  lang: string;
  rate: number;
  onend(): void;
  onerror(): void;
}

/** A device that says one thing at a time and, as browsers do, reports a cancelled one as failed. */
const device = {
  now: null as Utterance | null,
  heard: [] as Utterance[],
  // The order and the capitals matter: British English must be chosen although American comes
  // first, and "RU-ru" must still count as Russian.
  getVoices: () => [{ lang: 'en-US' }, { lang: 'RU-ru' }, { lang: 'en-GB' }],
  speak(utterance: Utterance) {
    this.now = utterance;
    this.heard.push(utterance);
  },
  cancel() {
    const cut = this.now;
    // Emptied before the failure is reported, so that a speech started by the handler would not be
    // wiped.
    this.now = null;
    cut?.onerror();
  },
};

/** The host's audio files that were started. */
let played: {
  address: string;
  playbackRate: number;
  onended: () => void;
  onerror: () => void;
  pause(): void;
}[];

/**
 * Gives each test its own copy of the speech module, with its counter and voices back at the
 * start. The host voice must be in `window.lorvi` before the import, and the profile is imported
 * after the same reset, so `S` is the object that the speech code reads.
 */
async function load(tts?: (text: string) => Promise<string>) {
  vi.resetModules();
  Reflect.deleteProperty(window, 'lorvi');
  if (tts) window.lorvi = { tts };
  const speech = await import('./speech');
  const profile = await import('./profile');
  speech.startVoices();
  return { ...speech, S: profile.S };
}

const texts = () => device.heard.map(({ text }) => text);

beforeEach(() => {
  device.now = null;
  device.heard = [];
  played = [];
  vi.stubGlobal('speechSynthesis', device);
  vi.stubGlobal(
    'SpeechSynthesisUtterance',
    class {
      constructor(readonly text: string) {}
    },
  );
  vi.stubGlobal(
    'Audio',
    class {
      playbackRate = 1;
      constructor(readonly address: string) {
        // A file counts as played once it is constructed. It never ends by itself: a test calls
        // `onended` or `onerror`.
        played.push(this as unknown as (typeof played)[number]);
      }
      async play() {}
      pause() {}
    },
  );
});

test('a sentence that a tapped word cuts off does not go on with the next', async () => {
  const { speak, stopSpeak } = await load();
  const next = vi.fn();
  speak('Первое предложение.', next);
  // The first speech holds number 1. Stopping it raises the counter to 2 before the device reports
  // the cut, so its end finds 1 against 2 and drops the callback.
  speak('слово', next);
  expect(next).not.toHaveBeenCalled();
  expect(device.now?.text).toBe('слово');
  device.now?.onend();
  expect(next).toHaveBeenCalledTimes(1);
  speak('Ещё.', next);
  stopSpeak();
  expect(next).toHaveBeenCalledTimes(1);
});

test('English is slower and has its own voice; silence runs the callback at once', async () => {
  const { speak, S } = await load();
  // English is capped at 0.85, while Russian takes the 1.05 as it is.
  S.settings.rate = 1.05;
  speak('cat', undefined, 'en');
  speak('кот');
  expect(device.heard).toMatchObject([
    { lang: 'en-GB', rate: 0.85 },
    { lang: 'ru-RU', rate: 1.05 },
  ]);
  S.settings.tts = false;
  const done = vi.fn();
  speak('тихо', done);
  expect(done).toHaveBeenCalled();
  expect(texts()).toHaveLength(2);
});

test('Russian is said, not spelt, whoever asks for it; English stays as it is written', async () => {
  const { speak } = await load();
  speak('Встань на КРАСНЫЙ!');
  // Were this treated as Russian, the colon between blanks would be read as a division.
  speak('The score is 3 : 2.', undefined, 'en');
  expect(texts()).toEqual(['Встань на красный!', 'The score is 3 : 2.']);
});

test('English is heard only where a voice speaks it', async () => {
  const { canSpeak, pickVoice, S } = await load();
  expect(canSpeak('en')).toBe(true);
  vi.stubGlobal('speechSynthesis', { ...device, getVoices: () => [{ lang: 'ru-RU' }] });
  // The voices are remembered, so a changed list counts only after they are picked again.
  pickVoice();
  expect(canSpeak()).toBe(true);
  expect(canSpeak('en')).toBe(false);
  // The host's voice knows both languages, unless the device's own was chosen.
  const host = await load(async () => 'file');
  expect(host.canSpeak('en')).toBe(true);
  // This load found only a Russian voice on the device, so without the host nothing is left for
  // English.
  host.S.settings.voice = 'system';
  expect(host.canSpeak('en')).toBe(false);
  S.settings.tts = false;
  expect(canSpeak()).toBe(false);
});

test('the host voice: only the newest text is heard and reports its end', async () => {
  const answers: ((address: string) => void)[] = [];
  const asked: string[] = [];
  const { speak, S } = await load(text => {
    asked.push(text);
    return new Promise(resolve => answers.push(resolve));
  });
  S.settings.rate = 0.75;
  const old = vi.fn();
  const done = vi.fn();
  speak('🐰 Привет ☀️', old);
  speak('Пока', done);
  // The host is asked within `speak` itself, so both resolvers exist already. Answering in reverse
  // order shows that the late first address is dropped because its number is out of date.
  answers[1]?.('second');
  answers[0]?.('first');
  await vi.waitFor(() => expect(played).toHaveLength(1), 60_000);
  expect(asked).toEqual(['Привет', 'Пока']);
  expect(played[0]?.address).toBe('second');
  // The files are taken to have the default rate of 0.9 already, so 0.75 / 0.9 gives 0.833, inside
  // the limits of 0.7 and 1.3.
  expect(played[0]?.playbackRate).toBeCloseTo(0.833, 2);
  played[0]?.onended();
  expect(done).toHaveBeenCalledTimes(1);
  expect(old).not.toHaveBeenCalled();
});

test.each<[string, () => Promise<string>]>([
  ['has nothing', async () => ''],
  ['fails', () => Promise.reject(new Error('no voice'))],
  [
    'throws',
    () => {
      // Thrown before there is a promise; `askHost` is async and turns it into a rejection, which
      // ends in the same fallback.
      throw new Error('old host');
    },
  ],
])('the device speaks when the host voice %s', async (_what, tts) => {
  const { speak } = await load(tts);
  const done = vi.fn();
  speak('Привет 🐰', done);
  // The device gets the text with its emoji, which are stripped only for the host.
  await vi.waitFor(() => expect(texts()).toEqual(['Привет 🐰']), 60_000);
  device.now?.onend();
  expect(done).toHaveBeenCalledTimes(1);
});

test('a host file that breaks off is spoken by the device', async () => {
  const { speak } = await load(async () => 'file');
  speak('Привет');
  await vi.waitFor(() => expect(played).toHaveLength(1), 60_000);
  // The speech is still the newest one, so the fallback speaks at once and no waiting is needed.
  played[0]?.onerror();
  expect(texts()).toEqual(['Привет']);
});
