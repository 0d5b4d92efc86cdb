import { openDialog } from '#core/navigation/screens';
import { useQuery } from '#core/queries';
import { t } from '#core/texts/translations';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import type { Station } from '#records/stations/station';
import { controlId } from '#search/form-parts/next-step';
import block from '#search/route/stations-block.module.css';
import { StationField } from '#search/stations/station-field';
import field from '#search/stations/station-field.module.css';
import { ofKinds } from '#search/stations/station-search';
import { stationsQuestion } from '#store/station-directory';
import type { TravelRoute } from '#travel/travel';
import type { ExchangeAim } from './exchange-basket';
import styles from './exchange-stations.module.css';

interface Props {
  aim: ExchangeAim;
  route: TravelRoute;
  /** Whether the journey has to lead abroad, or to stay at home. */
  isAbroad: boolean;
  onChange: (route: TravelRoute) => void;
}

/** From where to where the new journey leads: by way of the old destination, or as before, but for another station of a city. */
export function ExchangeStations({ aim, route, isAbroad, onChange }: Props) {
  const { fromStation, toStation, viaStations } = route;
  return (
    <section className={block.block} aria-label={t('yourTravel')}>
      <div className={block.way}>
        <CityStation
          id={controlId('fromStation', 'exchange')}
          icon="oval"
          label={t('travelFrom')}
          station={fromStation}
          onChange={(station) => onChange({ ...route, fromStation: station })}
        />
        {viaStations.map(({ station }) => (
          <p key={station.code.value} className={block.via}>
            {t('by')} <b>{station.name}</b>
          </p>
        ))}
        {aim === 'sameWay' ? (
          <CityStation
            id={controlId('toStation', 'exchange')}
            icon="pin"
            label={t('travelTo')}
            station={toStation}
            onChange={(station) => onChange({ ...route, toStation: station })}
          />
        ) : (
          <StationField
            id={controlId('toStation', 'exchange')}
            icon="pin"
            label={t('travelTo')}
            station={toStation}
            kinds={{ metastations: true, foreign: isAbroad, otherEnd: fromStation }}
            onChange={(station) => onChange({ ...route, toStation: station })}
          />
        )}
      </div>
    </section>
  );
}

interface CityStationProps {
  id: string;
  icon: 'oval' | 'pin';
  label: string;
  station: Station | undefined;
  onChange: (station: Station) => void;
}

/** A station that stays, unless the operator lets another one of its city take its place. */
function CityStation({ id, icon, label, station, onChange }: CityStationProps) {
  const stations = useQuery(stationsQuestion).data?.stations ?? [];
  const { isOpen, open } = useOpening(async () => {
    const ofCity = stations.filter((other) => other.agglomerationCode === station?.agglomerationCode);
    const { OptionSheet } = await import('#design/choices/option-sheet');
    const chosen = await openDialog<number>((answer) => (
      <OptionSheet
        title={`${label}…`}
        options={ofKinds(ofCity, { metastations: true, foreign: true }).map(({ code, name }) => ({
          value: code.value,
          title: name,
        }))}
        value={station?.code.value}
        buttonText={t('done')}
        answer={answer}
      />
    ));
    const other = ofCity.find(({ code }) => code.value === chosen);
    if (other) onChange(other);
  });
  const look = `${field.box} ${field.closed} ${field.joined}`;
  const texts = (
    <>
      <span className={field.label}>{label}</span> <b>{station?.name}</b>
    </>
  );
  if (station?.agglomerationExchange !== 1) {
    return (
      <p className={`${look} ${styles.fixed}`}>
        {texts}
        <Icon name={icon} />
      </p>
    );
  }
  return (
    <button
      id={id}
      type="button"
      className={look}
      aria-haspopup="dialog"
      aria-expanded={isOpen}
      aria-description={t('sTicketExchangeSelectStationsFrom')}
      onClick={open}
    >
      {texts}
      <span className={styles.change}>
        <Icon name="edit" />
      </span>
      <Icon name={icon} />
    </button>
  );
}
