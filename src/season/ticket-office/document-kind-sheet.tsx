import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { MenuTile } from '#design/cards/menu-tile';
import { Sheet } from '#design/feedback/sheet';
import { Icon } from '#design/icons/icon';
import { type DocumentKind, useDocumentKinds } from '#tickets/document-kinds';
import styles from './document-kind-sheet.module.css';

export function DocumentKindSheet({ answer }: { answer: Answer<DocumentKind> }) {
  return (
    <Sheet title={t('seasonSelectTicketType')} onClose={() => answer()}>
      <div className={styles.kinds}>
        {useDocumentKinds().map((kind) => (
          <MenuTile
            key={kind.title}
            leading={<Icon name={kind.icon} />}
            title={t(kind.title)}
            onPress={() => answer(kind)}
          />
        ))}
      </div>
    </Sheet>
  );
}
