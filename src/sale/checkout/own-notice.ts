import { currentWalletUserId } from '#core/session/session-store';
import { onUserChange } from '#core/session/user-change';
import { showNotice } from '#design/feedback/notices';
import type { PaymentOrder } from '#sale/payment/payment-state';

/** Takes away what was told and may still be in view. */
let takeBacks: readonly (() => void)[] = [];

onUserChange((former) => {
  if (former === 'known') return;
  for (const takeBack of takeBacks) takeBack();
  takeBacks = [];
});

/** Tells whoever has made an order of it, wherever they are by now. Nobody else who uses the phone reads that. */
export function showOwnNotice(
  { userId }: PaymentOrder,
  notice: Parameters<typeof showNotice>[0],
): () => void {
  if (currentWalletUserId() !== userId) return () => {};
  const takeBack = showNotice({ ...notice, isAboutApp: true });
  takeBacks = [...takeBacks, takeBack];
  return takeBack;
}
