import { useState } from 'react';
import { t } from '#core/texts/translations';
import { ExpandSwitch } from './choices/expand-switch';
import { announce } from './feedback/announce';
import { firstSentence } from './first-sentence';

/** A text of more letters than this would hide what stands below it. */
const longest = 250;

/** What a service has to say, of which a long text shows only how it begins until somebody wants to read on. */
export function FoldedText({ text }: { text: string }) {
  const [isExpanded, setIsExpanded] = useState(false);
  if (text.length <= longest) return <p>{text}</p>;
  const shown = (isWhole: boolean) => (isWhole ? text : firstSentence(text));
  const change = (isWhole: boolean) => {
    announce(shown(isWhole));
    setIsExpanded(isWhole);
  };
  return (
    <>
      <p>{shown(isExpanded)}</p>
      <ExpandSwitch isExpanded={isExpanded} onChange={change}>
        {t(isExpanded ? 'fold' : 'unfold')}
      </ExpandSwitch>
    </>
  );
}
