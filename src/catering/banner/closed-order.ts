import { create } from 'zustand';

/** Under this name the browser holds the declined order that the traveller has put aside. */
const noteName = 'closedOrder';

export const useClosedOrder = create<{ readonly id: number }>(() => ({
  id: Number(localStorage.getItem(noteName)),
}));

/** Shows no more on the main places that this order was declined. */
export function closeOrder(id: number): void {
  localStorage.setItem(noteName, String(id));
  useClosedOrder.setState({ id });
}
