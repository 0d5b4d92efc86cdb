/*
 * Finds the galleries by their file names and shows the one named in the address, below links for
 * subject, look and language. Each subject is loaded only when it is shown, with `Suspense`
 * covering the wait. The links are plain addresses, so a choice reloads the page and is applied as
 * it starts.
 */
import { type ComponentType, lazy, Suspense } from 'react';
import { supportedLanguages } from '#core/texts/language';
import { Notices } from '#design/feedback/notices';
import { ScreenStack } from '#start/screen-stack';
import styles from './gallery.module.css';

/**
 * Vite resolves the pattern when it builds, so it has to be a literal. "./fields-gallery.tsx"
 * becomes the subject "fields". The first export is taken as the view, so a gallery should export
 * just its component.
 */
const files = import.meta.glob<Record<string, ComponentType>>('./*-gallery.tsx');

/** Each file shows one subject, in a component of its own. */
const subjects = Object.entries(files).map(([path, load]) => ({
  name: path.slice('./'.length, -'-gallery.tsx'.length),
  View: lazy(async () => ({ default: Object.values(await load())[0] as ComponentType })),
}));

/**
 * Replaces one parameter and keeps the others, so a new look stays on the same subject.
 */
function addressWith(name: string, value: string): string {
  const address = new URL(location.href);
  address.searchParams.set(name, value);
  return address.href;
}

/**
 * Without a subject the first one found is shown. A name that matches none leaves the links and an
 * empty page.
 */
export function Gallery({ subject = subjects[0]?.name }: { subject?: string | undefined }) {
  const View = subjects.find(({ name }) => name === subject)?.View;
  const choices = {
    subject: subjects.map(({ name }) => name),
    look: ['default', 'dark', 'contrast'],
    language: supportedLanguages,
  };
  return (
    <>
      <ScreenStack page="gallery">
        <main className={styles.page}>
          <h1>{subject}</h1>
          {Object.entries(choices).map(([choice, values]) => (
            <nav key={choice} aria-label={choice}>
              {values.map((value) => (
                <a key={value} href={addressWith(choice, value)}>
                  {value}
                </a>
              ))}
            </nav>
          ))}
          <Suspense>{View && <View />}</Suspense>
        </main>
      </ScreenStack>
      <Notices />
    </>
  );
}
