import { useEffect } from 'react';
import { queryClient, useQuery } from '#core/queries';
import { currentLanguage, t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import { asOnMenu, type CartStore } from './cart';
import { type Dish, fetchMenu, type MenuCategory } from './catering-service';

const menuKey = 'cateringMenu';

function menuOf(kitchenId: number) {
  return [menuKey, kitchenId, currentLanguage()] as const;
}

/** The menu of the train that a cart is for. What the cart holds is kept in line with it. */
export function useMenu(store: CartStore) {
  const { kitchenId } = store.getState().train;
  const question = useQuery({
    queryKey: menuOf(kitchenId),
    queryFn: ({ signal }) => fetchMenu(kitchenId, signal),
    // With its pictures it is heavy, so it isn't asked for again by itself, unless the kitchen had nothing yet.
    staleTime: ({ state }) => (state.data?.length ? Number.POSITIVE_INFINITY : 0),
  });
  const menu = question.data;
  useEffect(() => {
    if (!menu) return;
    const before = store.getState();
    const after = asOnMenu(before, menu);
    const gone = before.dishes.filter(({ id }) => !after.dishes.some((dish) => dish.id === id));
    store.setState(after);
    if (gone.length === 0) return;
    const names = gone.map(({ name }) => name).join(', ');
    showNotice({ level: 'warning', text: t('dishesLeftMenu', { names }), duration: 8_000 });
  }, [store, menu]);
  return question;
}

/** What the menu tells of a dish, as long as it is remembered. */
export function dishOnMenu(dishId: number, kitchenId: number): Dish | undefined {
  const menu = queryClient.getQueryData<readonly MenuCategory[]>(menuOf(kitchenId)) ?? [];
  return menu.flatMap(({ dishes }) => dishes).find(({ id }) => id === dishId);
}

/** What the kitchen has refused may be sold out. */
export async function askForMenuAnew(): Promise<void> {
  await queryClient.invalidateQueries({ queryKey: [menuKey] });
}
