import { useEffect, useState } from 'react';

/** What is asked of a long list, which is read page by page. */
export interface ListPages {
  /** What stands in the search field. */
  readonly typed: string;
  readonly type: (text: string) => void;
  readonly asked: { readonly search: string; readonly offset: number };
  /** Missing where all stand on one page. */
  readonly turnTo?: (offset: number) => void;
}

/** How long somebody pauses who has typed enough, in milliseconds. */
const typingPause = 500;

export function useListPages(): ListPages {
  const [typed, type] = useState('');
  const [asked, ask] = useState({ search: '', offset: 0 });
  useEffect(() => {
    if (typed === asked.search) return;
    const timer = setTimeout(() => ask({ search: typed, offset: 0 }), typed === '' ? 0 : typingPause);
    return () => clearTimeout(timer);
  }, [typed, asked.search]);
  return { typed, type, asked, turnTo: (offset) => ask({ ...asked, offset }) };
}
