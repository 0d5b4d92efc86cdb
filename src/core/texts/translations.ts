import * as v from 'valibot';
import { create } from 'zustand';
import { environment } from '#core/environment';
import { eventBusFire } from '#core/event-bus';
import { standingQuestion } from '#core/gateway/standing-question';
import { logLine, logRed } from '#core/reports/log';
import { joinWords } from './join-words';
import { type AppLanguage, languageOf } from './language';
import { mergeTexts, type TextTree } from './merge-texts';
import type { PluralKey, TextKey } from './text-keys';

declare module '#core/event-bus' {
  interface AppEvents {
    LanguageChangedEvent: undefined;
    /** The operator's own texts have been laid over those of the app. */
    TranslationsLoadedEvent: undefined;
  }
}

interface Translations {
  language: AppLanguage;
  /** Counts how often texts that may be in view have changed. */
  edition: number;
}

/** Whoever shows texts is drawn anew when this changes; `app-root.tsx` sees to that for the whole app. */
export const useTranslations = create<Translations>(() => ({ language: 'pl', edition: 0 }));

type Loader = () => Promise<{ texts: TextTree }>;

/** The texts of the first pages, and those of the rooms that are opened from there. */
const loaders: Record<AppLanguage, { start: Loader; rooms: Loader }> = {
  pl: { start: () => import('./texts-pl'), rooms: () => import('./room-texts-pl') },
  en: { start: () => import('./texts-en'), rooms: () => import('./room-texts-en') },
  de: { start: () => import('./texts-de'), rooms: () => import('./room-texts-de') },
  uk: { start: () => import('./texts-uk'), rooms: () => import('./room-texts-uk') },
};

/** The app's own texts in the present language, and what the operator has changed of them. */
let ownTexts: TextTree = {};
let operatorTexts: TextTree = {};
/** Both together, in which `t` looks. */
let texts: TextTree = {};

function lay(own: TextTree, operators: TextTree): void {
  ownTexts = own;
  operatorTexts = operators;
  texts = mergeTexts(own, operators);
}

/** The language that was asked for last, and the loading of its texts. */
let wanted: { language: AppLanguage; loading: Promise<void> } | undefined;

export function currentLanguage(): AppLanguage {
  return useTranslations.getState().language;
}

/**
 * Switches the app to a language, whole: the old texts stay until all new ones are there, and an answer for a language
 * that is no longer wanted is dropped. Rejects when the texts can't be loaded; then the old language stays.
 */
export function setLanguage(code: string): Promise<void> {
  const language = languageOf(code);
  if (wanted?.language !== language) wanted = { language, loading: loadTexts(language) };
  return wanted.loading;
}

async function loadTexts(language: AppLanguage): Promise<void> {
  logLine(`i18n: loading ${language}`);
  try {
    const { start, rooms } = loaders[language];
    const loaded = await Promise.all(needsRoomTexts ? [start(), rooms()] : [start()]);
    if (language !== wanted?.language) return wanted?.loading;
    lay(mergeTexts(...loaded.map((part) => part.texts)), {});
    useTranslations.setState(({ edition }) => ({ language, edition: edition + 1 }));
  } catch (error) {
    if (language === wanted?.language) wanted = undefined;
    throw error;
  }
  logLine('i18n: loaded');
  eventBusFire('LanguageChangedEvent');
  void layOperatorTexts();
}

let needsRoomTexts = false;

/** Loads the texts that the first pages do without. Nothing shows them yet, so nothing is drawn anew. */
export async function loadRoomTexts(): Promise<void> {
  needsRoomTexts = true;
  await wanted?.loading.catch(() => undefined);
  const language = currentLanguage();
  const rooms = await loaders[language].rooms();
  if (language === currentLanguage()) lay(mergeTexts(ownTexts, rooms.texts), operatorTexts);
}

const textTree: v.GenericSchema<TextTree> = v.record(
  v.string(),
  v.union([v.string(), v.lazy(() => textTree)]),
);

/** The operator can change any text without a new version of the app. */
const layOperatorTexts = standingQuestion(fetchOperatorTexts, (changes) => {
  lay(ownTexts, changes);
  useTranslations.setState(({ edition }) => ({ edition: edition + 1 }));
  eventBusFire('TranslationsLoadedEvent');
});

async function fetchOperatorTexts(signal: AbortSignal): Promise<TextTree> {
  try {
    const answer = await fetch(`${environment.zlmUrl}/lang/${currentLanguage()}.json.json`, {
      signal: AbortSignal.any([signal, AbortSignal.timeout(10_000)]),
    });
    if (!answer.ok) throw new Error(`Status ${answer.status}`);
    return v.parse(textTree, await answer.json());
  } catch (error) {
    throw new Error(`Error loading translation from API: ${error}`);
  }
}

type Parameters = Readonly<Record<string, string | number>>;

/** The text of a key in the app's language, its `{parameters}` filled in. */
export function t(key: TextKey, parameters: Parameters = {}): string {
  return fill(lookUp(key), parameters);
}

/** The text of a key that is completed by what the operator says; nothing where nobody has written one. */
export function knownText(key: string): string | undefined {
  const path = key.split('.');
  const text = branch(path.slice(0, -1))[path.at(-1) ?? ''];
  return typeof text === 'string' ? joinWords(text, currentLanguage()) : undefined;
}

/** The text of a key for a count, in the form that the language asks for; `{key}` in it is the count. */
export function translatePlural(key: PluralKey, count: number, parameters: Parameters = {}): string {
  const path = key.split('.');
  const name = path.pop() ?? '';
  const { language } = useTranslations.getState();
  const form = pluralForm(formsOf(path, name), count, language);
  return fill(lookUp(`${key}-${form}`), { [name]: count, ...parameters });
}

function fill(text: string, parameters: Parameters): string {
  return text.replace(/\{(\w+)\}/g, (placeholder, name) => String(parameters[name] ?? placeholder));
}

function branch(path: readonly string[]): TextTree {
  let tree: string | TextTree | undefined = texts;
  for (const segment of path) tree = typeof tree === 'object' ? tree[segment] : undefined;
  return typeof tree === 'object' ? tree : {};
}

function lookUp(key: string): string {
  const text = knownText(key);
  if (text !== undefined) return text;
  logRed(`Missing Key: ${currentLanguage()} ${key} `);
  return key;
}

function formsOf(path: readonly string[], name: string): number[] {
  return Object.keys(branch(path))
    .filter((entry) => entry.startsWith(`${name}-`))
    .map((entry) => Number(entry.slice(name.length + 1)));
}

const rulesOfLanguage = new Map<AppLanguage, Intl.PluralRules>();

/** Making the rules of a language takes far longer than asking them. */
function pluralRules(language: AppLanguage): Intl.PluralRules {
  const rules = rulesOfLanguage.get(language) ?? new Intl.PluralRules(language);
  rulesOfLanguage.set(language, rules);
  return rules;
}

const formOfCategory: Partial<Record<Intl.LDMLPluralRule, number>> = { one: 1, few: 2 };

/** A form written for just this count first, then the one for its plural category, then the nearest there is. */
function pluralForm(forms: readonly number[], count: number, language: AppLanguage): number | undefined {
  if (forms.includes(count)) return count;
  const form = formOfCategory[pluralRules(language).select(count)] ?? 5;
  return forms.toSorted((one, other) => Math.abs(one - form) - Math.abs(other - form))[0];
}
