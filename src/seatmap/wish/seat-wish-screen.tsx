import { useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import type { PluralKey, TextKey } from '#core/texts/text-keys';
import { currentLanguage, t, translatePlural } from '#core/texts/translations';
import { Button } from '#design/button';
import { Form } from '#design/fields/form';
import { RadioOptions } from '#design/fields/radio-options';
import { SubmitButton } from '#design/fields/submit-button';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import type { ConnectionLeg } from '#records/connections/connection';
import { compartmentGenderCodes } from '#records/sale-codes';
import { placeKindCodes, placeLocationName, placeTypeCodes } from '#records/trains/place';
import { confirmBicycle } from '#seatmap/choice/confirm-bicycle';
import { genderText } from '#seatmap/gender-text';
import { TrainHeader } from '#seatmap/train-header';
import { placeLocations, placesTypes } from '#store/tables/reference-tables';
import { useRows } from '#store/use-rows';
import { berthChoice, draftWish, wishForm } from '#travel/seats/seat-wishes';
import type { SeatPreference, Travel } from '#travel/travel';
import { BerthCounter } from './berth-counter';
import { CertainPlace } from './certain-place';
import { NoCompartment } from './no-compartment';
import { PlaceTypeChoice } from './place-type-choice';
import { useCodeText } from './use-code-text';

interface Props {
  travel: Travel;
  /** The place of the train in the connection. */
  train: number;
  answer: Answer<readonly SeatPreference[]>;
}

/** How the travellers would like to sit or to lie on one train. Answers a wish for each place that they take. */
export function SeatWishScreen(props: Props) {
  const leg = props.travel.connection?.legs[props.train];
  return leg && <SeatWishForm {...props} leg={leg} />;
}

const berthTitles: Readonly<Record<number, PluralKey>> = {
  [placeKindCodes.couchette]: 'wishTitle.couchettes',
  [placeKindCodes.bed]: 'wishTitle.beds',
};

const lacking = {
  compartment: 'chooseCompartment',
  gender: 'chooseCompany',
  carriage: 'enterCarriage',
  seat: 'enterSeat',
} as const satisfies Record<string, TextKey>;

function SeatWishForm({ travel, train, leg, answer }: Props & { leg: ConnectionLeg }) {
  const [draft, setDraft] = useState(() => draftWish(travel, train));
  const types = useRows(placesTypes);
  const locations = useRows(placeLocations);
  const codeText = useCodeText();
  const { places } = draft;
  const form = wishForm(travel, leg, draft, { types, locations });
  const { wish, missing } = form;
  const change = (said: Partial<SeatPreference>) =>
    setDraft((before) => ({ ...before, wish: { ...before.wish, ...said } }));

  const fitsNowhere = form.isBerth && types.length > 0 && form.placeTypes.length === 0;
  const range = berthChoice(travel, leg);
  const save = async () => {
    const isFirstBicycle =
      wish.placeType === placeTypeCodes.bicycle && !travel.additionalTickets.includes('bike');
    if (isFirstBicycle && !(await confirmBicycle(travel))) return;
    answer(Array<SeatPreference>(places).fill(wish));
  };
  return (
    <Form onSubmit={save}>
      <Page
        title={translatePlural(berthTitles[form.placeKind] ?? 'wishTitle.seats', places)}
        onClose={() => answer()}
        footer={
          <ActionBar>
            {fitsNowhere ? (
              <Button onPress={() => answer()}>{t('backToJourney')}</Button>
            ) : (
              <SubmitButton missing={missing && t(lacking[missing])}>{t('done')}</SubmitButton>
            )}
          </ActionBar>
        }
      >
        <TrainHeader leg={leg} />
        {range && (
          <BerthCounter
            travel={travel}
            range={range}
            places={places}
            onChange={(changed) => setDraft((before) => ({ ...before, places: changed }))}
          />
        )}
        {fitsNowhere ? (
          <NoCompartment travel={travel} leg={leg} places={places} />
        ) : (
          <>
            <PlaceTypeChoice travel={travel} form={form} onChange={change} />
            {form.genders.length > 0 && (
              <RadioOptions
                label={t('compartmentFor')}
                look="row"
                isRequired
                options={form.genders.map((value) => ({
                  value,
                  label: genderText(value) + codeText(compartmentGenderCodes[value]),
                }))}
                value={wish.gender === 'any' ? undefined : wish.gender}
                onChange={(gender = 'any') => change({ gender })}
              />
            )}
            {form.locations.length > 0 && (
              <RadioOptions
                label={t(form.isBerth ? 'whereToLie' : 'whereToSit')}
                look="row"
                // A certain place lies where it lies.
                isDisabled={wish.seatType !== 'default'}
                options={[
                  { value: 0, label: t('anyLocation') + codeText(0) },
                  ...form.locations.map((location) => ({
                    value: location.code,
                    label: placeLocationName(location, currentLanguage()) + codeText(location.code),
                  })),
                ]}
                value={wish.location}
                onChange={(location = 0) => change({ location })}
              />
            )}
            <CertainPlace wish={wish} canNamePlace={form.canNamePlace} onChange={change} />
          </>
        )}
      </Page>
    </Form>
  );
}
