import { isOffline } from '#core/gateway/gateway-state';
import { useQuery } from '#core/queries';
import { currentLanguage, t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { formatShortDayDate } from '#core/time/date-texts';
import type { VxcDateTime } from '#core/time/warsaw-time';
import type { StationCode } from '#records/stations/station-code';
import { stationsQuestion } from '#store/station-directory';
import { forecastQuestion, isForetold, weatherOn } from './forecast';
import styles from './weather.module.css';

/** Where somebody is at a time. */
interface Place {
  station: StationCode;
  time: VxcDateTime;
}

/** The weather where a journey ends. Where it isn't known, there is nothing. Its room is kept free while it is asked for. */
export function WeatherThere(place: Place) {
  const { weather, isAwaited } = useWeather(place);
  if (isAwaited) {
    return (
      <div className={styles.there} data-awaited>
        <p>
          <strong>{'\u00a0'}</strong>
          {'\u00a0'}
        </p>
      </div>
    );
  }
  if (!weather) return null;
  return (
    <section className={styles.there}>
      <Temperature degrees={weather.temperature} />
      <p>
        <strong>
          {weather.station}, {formatShortDayDate(place.time)}
        </strong>{' '}
        {weather.sky}
      </p>
    </section>
  );
}

/** The weather at both ends of a journey, side by side. If it is known of one only, that stands alone. */
export function WeatherAtEnds({ from, to }: { from: Place; to: Place }) {
  return (
    <section className={styles.ends} aria-label={t('sPaymentSuccessWeather')}>
      <End {...from} />
      <End {...to} />
    </section>
  );
}

function End(place: Place) {
  const { weather, isAwaited } = useWeather(place);
  // The other end may be known first, and stays where it is.
  if (isAwaited) return <p />;
  if (!weather) return null;
  return (
    <p>
      <Temperature degrees={weather.temperature} />
      <strong>{weather.station}</strong> {formatShortDayDate(place.time)}, {weather.sky}
    </p>
  );
}

function Temperature({ degrees }: { degrees: number }) {
  return <b className={styles.temperature}>{`${Math.round(degrees)}\u00a0°C `.replace('-', '−')}</b>;
}

function useWeather({ station: code, time }: Place) {
  const minute = useCurrentMinute();
  const station = useQuery(stationsQuestion).data?.find(code);
  const { latitude, longitude, name } = station ?? { latitude: 0, longitude: 0, name: '' };
  const isAsked = latitude !== 0 && isForetold(time, minute);
  const question = forecastQuestion({ latitude, longitude }, currentLanguage());
  const { data, isLoading } = useQuery({ ...question, enabled: isAsked });
  const weather = isAsked && data && weatherOn(time, data);
  return {
    weather: weather ? { ...weather, station: name } : undefined,
    isAwaited: isLoading && !isOffline(),
  };
}
