/*
 * Lists what the session's access and refresh tokens say, and below that a table with one row per
 * feature flag, sorted by name. Diagnostics reads both tokens and hands their expiry times to
 * Expiry, which sets them against the current minute. FlagRow puts the value built into the app
 * beside the one that useFlag gives, and both go through State, so that they read and look alike.
 */
import { type FeatureFlag, type Flag, featureFlags, useFlag } from '#core/operator/feature-flags';
import { readJwt } from '#core/session/jwt';
import { useSession } from '#core/session/session-store';
import { useCurrentMinute } from '#core/time/current-minute';
import { formatDuration } from '#core/time/duration';
import {
  formatDate,
  formatHourMinute,
  fromMillisecondsSinceEpoch,
  minutesBetween,
} from '#core/time/warsaw-time';
import styles from './about-section.module.css';
import { flagLabels } from './flag-labels';

/** For the operator's staff: what the tokens say, never the tokens themselves, and which features are on. */
export function Diagnostics({ branch }: { branch: string }) {
  const access = readJwt(useSession(({ accessToken }) => accessToken));
  const refresh = readJwt(useSession(({ refreshToken }) => refreshToken));
  return (
    <>
      <dl>
        <dt>branch</dt>
        <dd>{branch}</dd>
        <dt>user_id</dt>
        <dd>{refresh.user_id || '-'}</dd>
        <dt>user_name</dt>
        <dd>{refresh.user_name || '-'}</dd>
        <dt>scope</dt>
        <dd>{refresh.scope.join() || '-'}</dd>
        <Expiry label="access_token_exp" seconds={access.exp} />
        <Expiry label="refresh_token_exp" seconds={refresh.exp} />
      </dl>
      <table>
        <thead>
          <tr>
            <th>Flaga</th>
            <th>APK</th>
            <th>ZLM</th>
          </tr>
        </thead>
        <tbody>
          {(Object.keys(featureFlags) as FeatureFlag[]).toSorted().map((flag) => (
            <FlagRow key={flag} flag={flag} />
          ))}
        </tbody>
      </table>
    </>
  );
}

function Expiry({ label, seconds }: { label: string; seconds: number | undefined }) {
  const minute = useCurrentMinute();
  // A token without an expiry gets no row at all, whereas an expiry of 0 is still shown.
  if (seconds === undefined) return null;
  // A JWT counts its expiry in seconds and the conversion takes milliseconds: 1_700_000_000
  // becomes 1_700_000_000_000.
  const end = fromMillisecondsSinceEpoch(seconds * 1000);
  const left = minutesBetween(minute, end);
  return (
    <>
      <dt>{label}</dt>
      <dd>
        {formatDate(end)} {formatHourMinute(end)}
        <br />
        <span className={left < 0 ? styles.off : ''}>{formatDuration(left)}</span>
      </dd>
    </>
  );
}

/** A feature as the app was built with it, and as the operator has it now. */
function FlagRow({ flag }: { flag: FeatureFlag }) {
  // A flag with a from gets a dash in the first column, and one with neither from nor enabled
  // counts as false there.
  const { enabled, from }: Flag = featureFlags[flag];
  return (
    <tr>
      <th>
        {flag}
        <br />
        {flagLabels[flag]}
      </th>
      <td>{from ? '-' : <State isOn={enabled ?? false} />}</td>
      <td>
        <State isOn={useFlag(flag)} />
      </td>
    </tr>
  );
}

function State({ isOn }: { isOn: boolean }) {
  return <span className={isOn ? styles.on : styles.off}>{String(isOn)}</span>;
}
