/** A call without an answer. `fetch` itself rejects with a TypeError when the network fails. */
export class ConnectionCut extends TypeError {
  override name = 'ConnectionCut';

  constructor() {
    super('Failed to fetch');
  }
}
