import { Button as AriaButton, type ButtonProps } from 'react-aria-components/Button';
import styles from './button.module.css';

interface Props extends ButtonProps {
  /** One `primary` button a page leads on; the others step back. */
  variant?: 'primary' | 'secondary' | 'quiet';
}

export function Button({ variant = 'primary', ...props }: Props) {
  return <AriaButton {...props} className={`${styles.button} ${styles[variant]}`} />;
}
