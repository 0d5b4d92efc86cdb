import { currentLanguage } from '#core/texts/translations';
import { type LocalizedNames, textFor } from '#records/services/localized-names';
import { MessageBox } from './message-box';

interface Props {
  /** Stands before the warnings, in a box of its own. */
  heading?: string;
  messages: readonly LocalizedNames[];
}

/** What a service warns of, in the traveller's language and in its order. */
export function Warnings({ heading = '', messages }: Props) {
  const texts = [heading, ...messages.map((message) => textFor(message, currentLanguage()))];
  // biome-ignore lint/suspicious/noArrayIndexKey: two warnings can say the same
  return texts.map((text, place) => text && <MessageBox key={place} level="warning" text={text} />);
}
