/*
 * Shows the section with inspirations and then the list of a train's services at three lengths,
 * down to an empty one. The services are constants, turned once into the shape that
 * `TrainServices` takes.
 */
import { TrainServices } from '#extras/train-services';
import { InspirationSection } from '#search/inspirations/inspiration-section';

/**
 * Everything besides `key` is read as a language with its text, so 'WE' gets four names, the first
 * `{ language: 'pl', text: 'Wi-Fi' }`. Any other property added to an entry would turn into a
 * language too. The heading below counts seven entries.
 */
const services = [
  { key: 'WE', pl: 'Wi-Fi', en: 'Wi-Fi', de: 'WLAN', uk: 'Wi-Fi' },
  { key: 'BW', pl: 'Wagon restauracyjny', en: 'Dining car', de: 'Speisewagen', uk: 'Вагон-ресторан' },
  {
    key: 'FB',
    pl: 'Miejsca na rowery',
    en: 'Bicycle spaces',
    de: 'Fahrradplätze',
    uk: 'Місця для велосипедів',
  },
  { key: 'KL', pl: 'Klimatyzacja', en: 'Air conditioning', de: 'Klimaanlage', uk: 'Кондиціонер' },
  { key: 'GA', pl: 'Gniazdka', en: 'Sockets', de: 'Steckdosen', uk: 'Розетки' },
  {
    key: '97',
    pl: 'Podnośnik dla osób na wózkach',
    en: 'Lift for wheelchairs',
    de: 'Hebelift für Reisende im Rollstuhl',
    uk: 'Підйомник для крісел колісних',
  },
  { key: '??', pl: 'Coś nowego', en: 'Something new', de: 'Etwas Neues', uk: 'Щось нове' },
].map(({ key, ...texts }) => ({
  key,
  names: Object.entries(texts).map(([language, text]) => ({ language, text })),
}));

export function InspirationsGallery() {
  return (
    <>
      <InspirationSection />
      <h2>Services of a train: seven, two and none</h2>
      <TrainServices services={services} />
      <TrainServices services={services.slice(0, 2)} />
      <TrainServices services={[]} />
    </>
  );
}
