import { t } from '#core/texts/translations';
import { IconLink } from '#design/icons/icon-link';
import { DetailCell } from './detail-cell';
import styles from './editable-value.module.css';

interface Props {
  label: string;
  value: string;
  /** Opens the place where the value is changed. Without it the value stays as it is. */
  onEdit?: () => void;
}

export function EditableValue({ label, value, onEdit }: Props) {
  return (
    <div className={styles.row}>
      <DetailCell label={label} value={value} />
      {onEdit && (
        <IconLink icon="edit" label={`${t('change')}: ${label}`} hint={t('sHintToChange')} onPress={onEdit}>
          {t('change')}
        </IconLink>
      )}
    </div>
  );
}
