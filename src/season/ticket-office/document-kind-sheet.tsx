/*
 * Offers the kinds of documents as tiles in a sheet: a tap answers with the whole kind, and
 * closing answers with nothing, upon which addOfficeTicket ends without opening the form.
 */
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { MenuTile } from '#design/cards/menu-tile';
import { MenuTiles } from '#design/cards/menu-tiles';
import { Sheet } from '#design/feedback/sheet';
import { Icon } from '#design/icons/icon';
import { type DocumentKind, useDocumentKinds } from '#tickets/season/document-kinds';

/**
 * The hook is called amid the markup, but in each render and under no condition, as React demands.
 */
export function DocumentKindSheet({ answer }: { answer: Answer<DocumentKind> }) {
  return (
    <Sheet title={t('seasonSelectTicketType')} onClose={() => answer()}>
      <MenuTiles>
        {useDocumentKinds().map((kind) => (
          <MenuTile
            key={kind.title}
            leading={<Icon name={kind.icon} />}
            title={t(kind.title)}
            onPress={() => answer(kind)}
          />
        ))}
      </MenuTiles>
    </Sheet>
  );
}
