/*
 * Draws the icons and train badges once on each ground, and below them buttons that open web pages
 * and location explanations. The icons come from `iconsByKind`, so a name added there shows up
 * without a change here. Nothing is kept in state: each button calls its function directly with
 * fixed values.
 */
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { TrainBadge } from '#design/cards/train-badge';
import { explainLocation } from '#design/feedback/location-dialog';
import { openWebPage } from '#design/frame/web-page';
import { Icon } from '#design/icons/icon';
import { iconsByKind } from '#design/icons/icons';
import styles from './pictures-gallery.module.css';

/**
 * Each name is also the key into the CSS module through `styles[ground]`, so a further ground
 * needs a class of the same name there or its section gets no class.
 */
const grounds = ['ground', 'brand'] as const;
/**
 * The empty string at the end shows the badge for a category without text. The strings serve as
 * React keys too, so none may occur twice.
 */
const trains = ['VXA', 'VXB', 'VXC', 'VXD', 'EC', 'EN', 'NJ', 'OBB', 'ZKA', ''];

export function PicturesGallery() {
  // The icons and badges stand inside the loop over the grounds and appear twice; the headings and
  // buttons after it appear once.
  return (
    <div className={styles.subject}>
      {grounds.map((ground) => (
        <section key={ground} className={styles[ground]}>
          {Object.entries(iconsByKind).map(([kind, names]) => (
            <section key={kind}>
              <h2>Icons: {kind}</h2>
              <ul>
                {names.map((name) => (
                  <li key={name}>
                    <Icon name={name} />
                    <Icon name={name} />
                    <Icon name={name} />
                    <span>{name}</span>
                  </li>
                ))}
              </ul>
            </section>
          ))}
          <h2>Trains by their category</h2>
          <p>
            {trains.map((category) => (
              <TrainBadge key={category} category={category} />
            ))}
          </p>
        </section>
      ))}
      <h2>Web pages</h2>
      <Button onPress={() => openWebPage({ title: 'Terms of use', address: '/terms/en.html' })}>
        A page of the app’s own
      </Button>
      <Button
        variant="secondary"
        onPress={() => openWebPage({ title: 'Kolvena', address: 'https://kolvena.example/' })}
      >
        A page of the web
      </Button>
      <h2>Location</h2>
      <Button variant="secondary" onPress={() => explainLocation(t('geolocationDisabledForever'))}>
        Refused for good
      </Button>
      <Button variant="secondary" onPress={() => explainLocation(t('geolocationEnableInstruction'))}>
        How to allow it
      </Button>
      <Button variant="secondary" onPress={() => explainLocation(t('geolocationDisableInstruction'))}>
        How to take it back
      </Button>
    </div>
  );
}
