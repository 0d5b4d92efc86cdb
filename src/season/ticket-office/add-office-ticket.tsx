import { openScreenWhile } from '#core/navigation/own-screen';
import { openRoom } from '#core/navigation/rooms';
import { openDialog } from '#core/navigation/screens';
import { currentWalletUserId, session, sessionStatus } from '#core/session/session-store';
import type { DocumentKind } from '#tickets/season/document-kinds';
import { DocumentForm } from './document-form';
import { DocumentKindSheet } from './document-kind-sheet';

/**
 * Has a traveller add what they have bought at a ticket office. Who isn't signed in logs in first. What they have typed outlives a
 * session that ends, and closes when somebody else logs in.
 */
export async function addOfficeTicket(): Promise<void> {
  if (sessionStatus(session()) !== 'signedIn' && !(await openRoom('LoginScreen', {}))) return;
  const owner = currentWalletUserId();
  const isTheirs = () => currentWalletUserId() === owner;
  const kind = await openDialog<DocumentKind>((answer) => <DocumentKindSheet answer={answer} />);
  if (!kind || !isTheirs()) return;
  await openScreenWhile<void>(isTheirs, (answer) => <DocumentForm kind={kind} answer={answer} />);
}
