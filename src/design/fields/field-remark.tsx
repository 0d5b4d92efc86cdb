import styles from './field-remark.module.css';

interface Props {
  /** By which the control tells a screen reader that this is about it. */
  id: string;
  error?: string | undefined;
  /** Makes room for the error. */
  hint?: string | undefined;
}

/** The line below a field: what is wrong with it, or else how to fill it in. */
export function FieldRemark({ id, error, hint }: Props) {
  const text = error || hint;
  if (!text) return null;
  return (
    <div className={`${styles.remark} ${error ? styles.error : ''}`}>
      <p id={id}>{text}</p>
    </div>
  );
}
