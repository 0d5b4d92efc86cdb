import { mergeTexts, type TextTree } from './merge-texts';

export const texts = mergeTexts(
  ...Object.values(import.meta.glob<TextTree>('/i18n/en/rooms/*.json', { eager: true, import: 'default' })),
);
