import { environment } from '#core/environment';
import { formatPrice } from '#core/format-price';
import { useFlag } from '#core/operator/feature-flags';
import { operatorPage } from '#core/operator/operator-page';
import { t } from '#core/texts/translations';
import { openWebPage } from '#design/frame/web-page';
import { Icon } from '#design/icons/icon';
import { MarkedText } from '#design/marked-text';
import styles from './climate-note.module.css';

interface Props {
  text: string;
  /** What the traveller gave to make up for it, in grosze. */
  donation?: number | undefined;
}

/** What a journey means for the climate. */
export function ClimateNote({ text, donation = 0 }: Props) {
  const tellsDonation = useFlag('compensationCo2Summary') && donation > 0;
  return (
    <p className={styles.note}>
      <Icon name="carbonLeaf" />
      <span>
        {tellsDonation && <strong>{t('cfpCompensationDonation', { amount: formatPrice(donation) })} </strong>}
        <WithLink text={text} />
      </span>
    </p>
  );
}

/** Where the text names the page of the eco programme, that leads there. */
function WithLink({ text }: { text: string }) {
  const { ecoProgrammeShortAddress: address } = environment;
  const place = address === '' ? -1 : text.indexOf(address);
  if (place < 0) return text;
  const open = () => openWebPage({ title: t('carbonFootprint'), address: operatorPage('ecoProgramme') });
  return (
    <>
      {text.slice(0, place)}
      <MarkedText text={`|${address}|`} onLink={open} />
      {text.slice(place + address.length)}
    </>
  );
}
