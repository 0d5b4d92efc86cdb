import { type PointerEvent, type ReactNode, useRef } from 'react';
import { Tabs as AriaTabs, Tab, TabList, TabPanel } from 'react-aria-components/Tabs';
import styles from './tabs.module.css';

interface TabPage {
  readonly id: string;
  readonly title: ReactNode;
  readonly page: ReactNode;
}

interface Props {
  /** What the tabs lead to, for a screen reader. */
  label: string;
  tabs: readonly TabPage[];
  value: string;
  onChange: (id: string) => void;
  /** Off where a form must not slip away under the thumb. */
  canSwipe?: boolean;
}

/** How far a finger moves to the side before it means the next page. */
const swipeDistance = 50;

/** Pages side by side, of which one is shown. */
export function Tabs({ label, tabs, value, onChange, canSwipe = true }: Props) {
  const start = useRef(0);
  const swipe = ({ clientX, pointerType }: PointerEvent) => {
    const distance = clientX - start.current;
    if (!canSwipe || pointerType !== 'touch' || Math.abs(distance) < swipeDistance) return;
    const place = tabs.findIndex(({ id }) => id === value);
    const next = tabs[place + (distance < 0 ? 1 : -1)];
    if (next) onChange(next.id);
  };
  return (
    <AriaTabs
      className={styles.tabs ?? ''}
      selectedKey={value}
      onSelectionChange={(id) => onChange(String(id))}
    >
      <TabList className={styles.strip ?? ''} aria-label={label}>
        {tabs.map(({ id, title }) => (
          <Tab key={id} id={id}>
            {title}
          </Tab>
        ))}
      </TabList>
      {tabs.map(({ id, page }) => (
        <TabPanel
          key={id}
          id={id}
          className={styles.page ?? ''}
          onPointerDown={({ clientX }) => {
            start.current = clientX;
          }}
          onPointerUp={swipe}
        >
          {page}
        </TabPanel>
      ))}
    </AriaTabs>
  );
}
