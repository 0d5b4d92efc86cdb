import type { OperatorWindow } from '#platform/payment-operator';

/** For tests: what somebody does on the pages that the app opens. Whoever just closes one tells the operator nothing. */
export function exampleOperator(pays: boolean): OperatorWindow {
  return {
    isOpen: true,
    show: async (page) => {
      if (!pays) return { result: 'closed' };
      const body = new URLSearchParams({ answer: 'pay' });
      const answer = await fetch(page, { method: 'POST', body });
      const { hash } = new URL(answer.headers.get('Location') ?? '', 'http://localhost');
      return { result: 'error', ...Object.fromEntries(new URLSearchParams(hash.slice(1))) };
    },
    close: () => {},
  };
}
