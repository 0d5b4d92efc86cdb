import { useEffect, useRef } from 'react';
import { openScreen } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import type { Ticket } from '#records/tickets/ticket';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { hasCode } from '#tickets/ticket-rules';
import { CodePicture } from './code-picture';
import { EnlargedCode } from './enlarged-code';
import styles from './ticket-code.module.css';
import { TicketNumber } from './ticket-number';

interface Props {
  ticket: Ticket;
  purchase: TicketGroup;
  /** Is given the picture when it leaves the view, and nothing once it is back. A tap on it enlarges the code from afar. */
  onHide?: ((picture: HTMLElement | undefined) => void) | undefined;
}

/** What a conductor scans and, below it, what they can type in its place. */
export function TicketCode({ ticket, purchase, onHide }: Props) {
  return (
    <section className={styles.code} aria-label={t('sQrCode')}>
      {hasCode(ticket) && <CodeButton ticket={ticket} purchase={purchase} onHide={onHide} />}
      <p className={styles.numbers}>
        <TicketNumber ticket={ticket} />
      </p>
    </section>
  );
}

function CodeButton({ ticket, purchase, onHide }: Props) {
  const button = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    const { current: picture } = button;
    if (!picture || !onHide) return;
    const observer = new IntersectionObserver(
      ([entry]) => onHide(entry && entry.intersectionRatio < 0.5 ? picture : undefined),
      { threshold: 0.5 },
    );
    observer.observe(picture);
    return () => {
      observer.disconnect();
      onHide(undefined);
    };
  }, [onHide]);
  const enlarge = () =>
    openScreen<never>((answer) => <EnlargedCode ticket={ticket} purchase={purchase} answer={answer} />);
  return (
    <button ref={button} type="button" aria-description={t('sHintToEnlargeCode')} onClick={enlarge}>
      <CodePicture ticket={ticket} />
    </button>
  );
}
