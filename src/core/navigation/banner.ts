import { create } from 'zustand';

/** The room that all main places show above their bar, as long as there is something to tell. */
export const useBanner = create<{ readonly room?: 'OrderBanner' }>(() => ({}));
