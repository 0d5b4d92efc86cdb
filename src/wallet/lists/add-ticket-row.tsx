import { takeRoad } from '#core/navigation/roads';
import { t } from '#core/texts/translations';
import { MenuTile } from '#design/cards/menu-tile';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import { useDocumentKinds } from '#tickets/season/document-kinds';

/** Leads to adding what was bought at a ticket office, while any of it can be added. */
export function AddTicketRow() {
  const { open } = useOpening(() => takeRoad('addOfficeTicket'));
  if (useDocumentKinds().length === 0) return null;
  return (
    <MenuTile
      leading={<Icon name="plus" />}
      title={t('addTicket')}
      subtitle={t('seasonAddTicketWarning')}
      onPress={open}
    />
  );
}
