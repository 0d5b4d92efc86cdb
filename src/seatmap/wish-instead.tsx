import { t } from '#core/texts/translations';
import { Button } from '#design/button';

/** The way on for those whom the map can't help. */
export function WishInstead({ onPress }: { onPress: () => void }) {
  return (
    <Button variant="quiet" onPress={onPress}>
      {t('grmWishInstead')}
    </Button>
  );
}
