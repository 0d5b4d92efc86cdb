import { t, translatePlural } from '#core/texts/translations';
import { Counter } from '#design/choices/counter';
import { announce } from '#design/feedback/announce';
import { peopleText } from '#travel/texts/passenger-texts';
import type { Travel } from '#travel/travel';

interface Props {
  travel: Travel;
  range: readonly [least: number, most: number];
  places: number;
  onChange: (places: number) => void;
}

/** How many berths a family takes, as a child can share one with an adult. */
export function BerthCounter({ travel, range: [min, max], places, onChange }: Props) {
  return (
    <Counter
      label={<b>{t('howManyBerths')}</b>}
      remark={peopleText(travel)}
      value={places}
      spokenValue={translatePlural('wishBerths.berths', places)}
      min={min}
      max={max}
      onChange={(changed) => {
        onChange(changed);
        announce(translatePlural('wishBerths.berths', changed));
      }}
      increaseLabel={t('oneBerthMore')}
      decreaseLabel={t('oneBerthLess')}
    />
  );
}
