import { clamp } from '../../common/numbers';
import { API } from './host';
import { S } from './profile';
import { spoken } from './spoken';

export type Language = 'ru' | 'en';

const DEFAULT_RATE = 0.9;
const FASTEST_ENGLISH = 0.85;

let ruVoice: SpeechSynthesisVoice | undefined;
let enVoice: SpeechSynthesisVoice | undefined;
/** Raised by every stop: an answer or an event of an older speech is ignored. */
let spSeq = 0;
let spAudio: HTMLAudioElement | null = null;
/** Browsers drop an utterance that nobody holds and then never report its end. */
const speaking = new Set<SpeechSynthesisUtterance>();

const synthesis = (): SpeechSynthesis | undefined => globalThis.speechSynthesis;

/** Will a spoken text be heard? Some devices have no voice at all, or none for English. */
export function canSpeak(language?: Language): boolean {
  const neural = API?.tts && S.settings.voice !== 'system';
  return S.settings.tts && Boolean(neural || (language === 'en' ? enVoice : synthesis()?.getVoices().length));
}

/** Reads a text aloud; the callback runs when it has ended, failed, or speech is off. A newer speech drops it. */
export function speak(text: string, done: () => void = () => {}, language?: Language): void {
  if (!S.settings.tts) return done();
  const said = language === 'en' ? text : spoken(text);
  if (API?.tts && S.settings.voice !== 'system') speakNeural(said, done, language);
  else sysSpeak(said, done, language);
}

function speakNeural(text: string, done: () => void, language?: Language): void {
  stopSpeak();
  const own = spSeq;
  const clean = text.replace(/[\u{1F000}-\u{1FAFF}\u{2600}-\u{27BF}]|\u{FE0F}/gu, '').trim();
  if (!clean) return done();
  const fallBack = () => {
    if (own === spSeq) sysSpeak(text, done, language);
  };
  askHost(clean, language === 'en' ? 'en' : 'ru')
    .then(address => {
      if (own !== spSeq) return;
      if (!address) return fallBack();
      const audio = new Audio(address);
      spAudio = audio;
      audio.playbackRate = clamp((S.settings.rate || DEFAULT_RATE) / DEFAULT_RATE, 0.7, 1.3);
      audio.onended = () => {
        if (own === spSeq) done();
      };
      audio.onerror = fallBack;
      return audio.play();
    })
    .catch(fallBack);
}

async function askHost(text: string, language: Language): Promise<string | undefined> {
  return API?.tts?.(text, language);
}

/** Reads a text aloud with the device's own voice. */
export function sysSpeak(text: string, done: () => void = () => {}, language?: Language): void {
  const device = synthesis();
  if (!S.settings.tts || !device) return done();
  stopSpeak();
  const own = spSeq;
  const end = () => {
    if (own !== spSeq) return;
    speaking.clear();
    done();
  };
  try {
    const utterance = new SpeechSynthesisUtterance(text);
    const rate = S.settings.rate || DEFAULT_RATE;
    const voice = language === 'en' ? enVoice : ruVoice;
    utterance.lang = language === 'en' ? (enVoice?.lang ?? 'en-US') : 'ru-RU';
    utterance.rate = language === 'en' ? Math.min(rate, FASTEST_ENGLISH) : rate;
    if (voice) utterance.voice = voice;
    utterance.onend = end;
    utterance.onerror = end;
    speaking.add(utterance);
    device.speak(utterance);
  } catch {
    end();
  }
}

/** Stops all speech at once; its callbacks never run. */
export function stopSpeak(): void {
  spSeq++;
  spAudio?.pause();
  spAudio = null;
  speaking.clear();
  try {
    synthesis()?.cancel();
  } catch {
    // Nothing was speaking.
  }
}

/** Chooses a Russian and an English voice of the device. */
export function pickVoice(): void {
  const voices = synthesis()?.getVoices() ?? [];
  const first = (tag: string) => voices.find(voice => voice.lang.toLowerCase().startsWith(tag));
  ruVoice = first('ru');
  enVoice = first('en-gb') ?? first('en');
}

/** The device may learn its voices late. */
export function startVoices(): void {
  pickVoice();
  synthesis()?.addEventListener?.('voiceschanged', pickVoice);
}
