/** Hands a record to a service that only listens. Nothing is sent twice, and nothing waits for it. */
export function tell(url: string, record: object): void {
  if (url === '') return;
  const body = JSON.stringify(record);
  fetch(url, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body,
    keepalive: true,
  }).catch(() => undefined);
}
